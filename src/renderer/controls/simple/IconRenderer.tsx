import { useContext, useMemo } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { Icon } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { usePaletteColor } from '@/renderer/style/styleHooks';

import { iconLabelOf } from './iconLabel';
import { shownText } from './shownText';
import { useSimpleControl } from './useSimpleControl';

const DEFAULT_SIZE = 24;
const BADGE_SIZE = 20;
const DIGIT = 7;

/** The badge on an icon. Grey for "0", as only other numbers should attract attention. */
function Badge({ text }: { text: string }) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const isQuiet = text === '0';
  const box = {
    position: 'absolute',
    top: 3,
    right: 1,
    width: Math.max(BADGE_SIZE, BADGE_SIZE + (text.length - 2) * DIGIT),
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: isQuiet ? getColor('black', 100) : getColor('secondary', 500),
  };
  const style = { fontSize: 12, fontWeight: 'bold', color: getColor('black', 900) };
  return (
    <Render.View style={box}>
      <Render.Text style={style}>{text}</Render.Text>
    </Render.View>
  );
}

/**
 * Font size and colour belong to the glyph, the other styles to the touch target. An icon that is
 * no button lets touches through, because it often lies over a field.
 */
const boxStyle = ({ fontSize, color, ...box }: AtomStyle, isButton: boolean): AtomStyle => ({
  alignItems: 'center',
  justifyContent: 'center',
  ...box,
  ...(!isButton && { pointerEvents: 'none' }),
});

export function IconRenderer({ icon }: { icon: Icon }) {
  const { Render, callbacks, style } = useSimpleControl(icon);
  const isButton = Boolean(callbacks.onPress);
  const box = useMemo(() => boxStyle(style, isButton), [style, isButton]);
  const badge = shownText(icon.badgeText);
  const content = (
    <>
      <Render.SvgIcon
        name={icon.src?.name}
        family={icon.src?.family}
        size={style.fontSize ?? DEFAULT_SIZE}
        color={style.color}
        label={iconLabelOf(icon, isButton)}
      />
      {badge !== '' && <Badge text={badge} />}
    </>
  );
  return isButton ? (
    <Render.TouchableOpacity
      style={box}
      isChosen={icon.isChosen}
      isGuarded={icon.isGuarded}
      onPress={callbacks.onPress}
    >
      {content}
    </Render.TouchableOpacity>
  ) : (
    <Render.View style={box}>{content}</Render.View>
  );
}
