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

/** A video that is shown as a web page, such as the player page of a video site. */
export const ControlVideoView = ({ style, videoConfig, javaScriptEnabled }: Props) =>
  videoConfig?.url ? (
    <ControlView style={style}>
      <WebPage href={videoConfig.url} javaScriptEnabled={javaScriptEnabled} />
    </ControlView>
  ) : (
    <ControlImage style={style} source={{ uri: addressOf(buildSettings.pictures.placeholder) }} />
  );
