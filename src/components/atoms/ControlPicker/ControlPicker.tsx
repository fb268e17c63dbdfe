import { useMemo, useState } from 'react';

import { valueIsNullOrUndef } from '@/shell/values';

import { ControlText } from '../ControlText';
import { ControlTouchableOpacity } from '../ControlTouchableOpacity';
import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';
import { SvgIcon } from '../SvgIcon';

import { labelOf, OptionSheet, type Option } from './OptionSheet';
import { pickerStyles } from './pickerStyles';

export interface ControlPickerProps {
  accessibilityLabel?: string;
  value?: unknown;
  items?: Option[];
  placeholder?: string;
  style?: AtomStyle;
  arrowsEnabled?: boolean;
  onChange?: (value: unknown, index: number) => void;
}

const NO_STYLE: AtomStyle = {};
const GRAY = '#6e7371';

/** The small height brings the two arrows closer together: the icons have wide margins. */
const ARROW = { height: 14, marginRight: 8, justifyContent: 'center' };

const Arrow = ({ name }: { name: string }) => (
  <ControlView style={ARROW}>
    <SvgIcon name={name} size={25} color={GRAY} />
  </ControlView>
);

const Arrows = () => (
  <ControlView>
    <Arrow name="arrow_drop_up" />
    <Arrow name="arrow_drop_down" />
  </ControlView>
);

/** Shows the chosen option. A press opens the list of all options. */
export function ControlPicker({
  accessibilityLabel,
  value,
  items = [],
  placeholder,
  onChange,
  ...look
}: ControlPickerProps) {
  const { style = NO_STYLE, arrowsEnabled } = look;
  const [isOpen, setIsOpen] = useState(false);
  const styles = useMemo(() => pickerStyles(style, { arrowsEnabled }), [style, arrowsEnabled]);
  const options = useMemo(
    () => [{ label: placeholder, value: null, color: GRAY }, ...items],
    [placeholder, items],
  );
  const chosen = valueIsNullOrUndef(value)
    ? undefined
    : items.find((option) => option.value === value);
  /** Screen readers need the name of the field as well as the chosen option. */
  const name = [accessibilityLabel ?? placeholder, chosen && labelOf(chosen)];
  const choose = (index: number) => {
    setIsOpen(false);
    const option = options[index];
    if (option && option !== chosen) onChange?.(option.value, index);
  };
  return (
    <ControlView style={styles.row}>
      <ControlTouchableOpacity
        accessibilityLabel={name.filter(Boolean).join(': ') || undefined}
        style={styles.field}
        onPress={() => setIsOpen(true)}
      >
        <ControlText style={chosen ? styles.text : styles.placeholder} numberOfLines={1}>
          {chosen ? labelOf(chosen) : placeholder}
        </ControlText>
      </ControlTouchableOpacity>
      {arrowsEnabled && <Arrows />}
      {isOpen && (
        <OptionSheet
          title={placeholder}
          options={options}
          chosen={chosen}
          onChoose={choose}
          onClose={() => setIsOpen(false)}
        />
      )}
    </ControlView>
  );
}
