import { useContext, useMemo } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { Image } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { usePaletteColor } from '@/renderer/style/styleHooks';
import { addressOf, buildSettings } from '@/shell/buildSettings';
import { valueIsImageStaticFileSource, valueIsString } from '@/shell/values';

import { useSimpleControl } from '../simple/useSimpleControl';

import { imageStyles } from './imageStyles';
import { useSvgTest } from './useSvgTest';

const placeholder = () => ({ uri: addressOf(buildSettings.pictures.placeholder) });

const CENTRE = {
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
};

function FallbackIcon({ name }: { name: string }) {
  const { Render } = useContext(defaultRendererContext);
  return (
    <Render.View style={CENTRE}>
      <Render.SvgIcon name={name} size={40} color={usePaletteColor()('primary', 200)} />
    </Render.View>
  );
}

interface ContentProps {
  image: Image;
  style: AtomStyle;
  alt?: string;
  onError: () => void;
}

function Content({ image, style, alt, onError }: ContentProps) {
  const { Render, imageStaticSourcesByFileName } = useContext(defaultRendererContext);
  const { sourceType, src, resizeMode, fallbackIcon } = image;
  const address = valueIsString(src) ? src : undefined;
  const source = useMemo(() => {
    if (address) return { uri: address };
    const packed = valueIsImageStaticFileSource(src) && imageStaticSourcesByFileName[src.fileName];
    return packed || (fallbackIcon ? undefined : placeholder());
  }, [address, src, fallbackIcon, imageStaticSourcesByFileName]);

  if (sourceType === 'lottie') return <Render.Lottie src={address} visible />;
  if (sourceType === 'svg') return <Render.SvgImage src={address} />;
  if (sourceType !== 'image') return null;
  return (
    <Render.Image
      source={source}
      resizeMode={resizeMode || 'cover'}
      style={style}
      alt={alt}
      fallback={fallbackIcon && <FallbackIcon name={fallbackIcon} />}
      onError={onError}
    />
  );
}

export function ImageRenderer({ image }: { image: Image }) {
  const { Render, callbacks, style } = useSimpleControl(image);
  const { frame, picture } = useMemo(() => imageStyles(style), [style]);
  const onError = useSvgTest(image);
  const alt = callbacks.onPress ? undefined : image.label; // the button below has the label
  const content = <Content image={image} style={picture} alt={alt} onError={onError} />;
  return callbacks.onPress ? (
    <Render.TouchableOpacity
      accessibilityLabel={image.label || 'Imagen'}
      style={frame}
      onPress={callbacks.onPress}
    >
      {content}
    </Render.TouchableOpacity>
  ) : (
    <Render.View style={frame}>{content}</Render.View>
  );
}
