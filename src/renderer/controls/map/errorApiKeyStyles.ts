import { PreviewerTheme } from '@/shell/previewer/theme';

const { secondary, white, darkGray } = PreviewerTheme.colors;

const button = {
  backgroundColor: secondary.main,
  width: 160,
  height: 45,
  borderRadius: 50,
  justifyContent: 'center',
};

export const errorApiKeyStyles = {
  imageBackground: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: '#e8e9e9',
  },
  bodyText: { color: darkGray, fontSize: 13, width: 230, textAlign: 'center' },
  button,
  buttonMobile: { ...button, alignItems: 'center' },
  buttonText: { color: white, fontSize: 13, textAlign: 'center' },
};
