import type { ControlRecord } from '@/definition/controlRecords';
import { getControlsColorSpecificationByString } from '@/renderer/style/colors';

interface PropertyChange {
  value: unknown;
  controlToModify: ControlRecord;
  /** A dotted path such as "style.color". */
  propertyToModify: string;
}

/** In styles, converts colours such as "palette:primary:500" to the objects that controls use. */
export const formatControlPropertyBeforeModify = ({ value, propertyToModify }: PropertyChange) =>
  propertyToModify.startsWith('style.')
    ? (getControlsColorSpecificationByString(value) ?? value)
    : value;
