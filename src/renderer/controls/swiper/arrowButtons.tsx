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

function ArrowButton({ icon, side, color, onPress }: Props & { icon: string; side: object }) {
  const { Render } = useContext(defaultRendererContext);
  return (
    <Render.TouchableOpacity style={{ ...BOX, ...side }} onPress={onPress}>
      <Render.SvgIcon name={icon} size={30} color={color} />
    </Render.TouchableOpacity>
  );
}

export const PrevButton = (props: Props) => (
  <ArrowButton {...props} icon="chevron_left" side={{ left: 0 }} />
);

export const NextButton = (props: Props) => (
  <ArrowButton {...props} icon="chevron_right" side={{ right: 0 }} />
);
