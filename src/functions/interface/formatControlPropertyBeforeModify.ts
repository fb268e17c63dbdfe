import type { ControlRecord } from '@/definition/controlRecords';
import { getControlsColorSpecificationByString } from '@/renderer/style/colors';

interface PropertyChange {
  value: unknown;
  controlToModify: ControlRecord;
  /** A dotted path. */
  propertyToModify: string;
}

/** Flows write colours as texts; controls keep them as specifications. */
export const formatControlPropertyBeforeModify = ({ value, propertyToModify }: PropertyChange) =>
  propertyToModify.startsWith('style.')
    ? (getControlsColorSpecificationByString(value) ?? value)
    : value;
