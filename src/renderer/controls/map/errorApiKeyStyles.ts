import { PreviewerTheme } from '@/shell/previewer/theme';

const { secondary, white } = PreviewerTheme.colors;

const buttonMobileText = { color: white, fontSize: 13 };
const centred = { textAlign: 'center', alignItems: 'center', justifyContent: 'center' };
const buttonText = {
  ...buttonMobileText,
  display: 'flex',
  width: '100%',
  height: '100%',
  ...centred,
};
const button = { backgroundColor: secondary.main, width: 160, height: 45, borderRadius: 50 };

export const errorApiKeyStyles = {
  imageBackground: {
    width: '100%',
    minWidth: '100%',
    maxWidth: '100%',
    height: '100%',
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  svgContainer: { width: 100, height: 90, minHeight: 50, maxHeight: 90 },
  bodyText: {
    ...buttonText,
    marginBottom: 10,
    width: 230,
    height: 50,
    maxWidth: 230,
    minWidth: 180,
  },
  button,
  buttonMobile: { ...button, ...centred },
  buttonText,
  buttonMobileText,
};
