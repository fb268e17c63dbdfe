import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';

interface Props {
  color: string;
  onPress: () => void;
}

const BOX = {
  position: 'absolute',
  top: '50%',
  marginTop: -22,
  width: 44,
  height: 44,
  alignItems: 'center',
  justifyContent: 'center',
};

type ArrowProps = Props & { icon: string; label: string; side: object };

function ArrowButton({ icon, label, side, color, onPress }: ArrowProps) {
  const { Render } = useContext(defaultRendererContext);
  return (
    <Render.TouchableOpacity style={{ ...BOX, ...side }} onPress={onPress}>
      <Render.SvgIcon name={icon} size={30} color={color} label={label} />
    </Render.TouchableOpacity>
  );
}

export const PrevButton = (props: Props) => (
  <ArrowButton {...props} icon="chevron_left" label="Anterior" side={{ left: 0 }} />
);

export const NextButton = (props: Props) => (
  <ArrowButton {...props} icon="chevron_right" label="Siguiente" side={{ right: 0 }} />
);
