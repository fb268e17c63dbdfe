import { addressOf, buildSettings } from '@/shell/buildSettings';

import { ControlImage } from '../ControlImage';
import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';
import { WebPage } from '../ControlWebView/WebPage';

interface Props {
  style?: AtomStyle;
  videoConfig?: { url?: string };
  javaScriptEnabled?: boolean;
}

/** A video on a page of its own, such as those of the large video sites. */
export const ControlVideoView = ({ style, videoConfig, javaScriptEnabled }: Props) =>
  videoConfig?.url ? (
    <ControlView style={style}>
      <WebPage href={videoConfig.url} javaScriptEnabled={javaScriptEnabled} />
    </ControlView>
  ) : (
    <ControlImage style={style} source={{ uri: addressOf(buildSettings.pictures.placeholder) }} />
  );
