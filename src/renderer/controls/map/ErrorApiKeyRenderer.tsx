import { useContext } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import { defaultRendererContext } from '@/renderer/context';
import { addressOf, buildSettings } from '@/shell/buildSettings';
import { openLink } from '@/shell/platform/links';

import { errorApiKeyStyles as styles } from './errorApiKeyStyles';

interface Props {
  style: AtomStyle;
  platform?: string;
}

/** Shown instead of a control that needs a Google API key if the app has none. */
export function ErrorApiKeyRenderer({ style, platform }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const { ground, sign, helpPage } = buildSettings.missingKey;
  const isPhone = platform === 'ios' || platform === 'android';
  return (
    <Render.View style={style}>
      <Render.ImageBackground
        source={{ uri: addressOf(ground) }}
        resizeMode="cover"
        style={styles.imageBackground}
      >
        <Render.View style={styles.svgContainer}>
          <Render.SvgImage src={addressOf(sign)} />
        </Render.View>
        <Render.Text style={styles.bodyText}>
          To use this control you need to set a Google key. After add it, reload your app
        </Render.Text>
        <Render.TouchableOpacity
          style={isPhone ? styles.buttonMobile : styles.button}
          onPress={() => void openLink(helpPage).catch(() => {})}
        >
          <Render.Text style={isPhone ? styles.buttonMobileText : styles.buttonText}>
            Add my API Key
          </Render.Text>
        </Render.TouchableOpacity>
      </Render.ImageBackground>
    </Render.View>
  );
}
