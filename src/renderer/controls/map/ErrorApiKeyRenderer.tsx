import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import type { AtomStyle } from '@/renderer/style/atomStyle';
import { openLink } from '@/shell/platform/links';

import { errorApiKeyStyles as styles } from './errorApiKeyStyles';

const HELP_PAGE = 'https://developers.google.com/maps/get-started';

interface Props {
  style: AtomStyle;
  platform?: string;
}

/** Takes the place of a control that needs a Google key while the app has none. */
export function ErrorApiKeyRenderer({ style, platform }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const isPhone = platform === 'ios' || platform === 'android';
  const openHelp = () => void openLink(HELP_PAGE).catch(() => {});
  return (
    <Render.View style={style}>
      <Render.View style={styles.imageBackground}>
        <Render.SvgIcon name="location_off" size={48} color="gray" />
        <Render.Text style={styles.bodyText}>
          To use this control you need to set a Google key. After add it, reload your app
        </Render.Text>
        <Render.TouchableOpacity
          style={isPhone ? styles.buttonMobile : styles.button}
          onPress={openHelp}
        >
          <Render.Text style={styles.buttonText}>Add my API Key</Render.Text>
        </Render.TouchableOpacity>
      </Render.View>
    </Render.View>
  );
}
