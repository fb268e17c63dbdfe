const colors = {
  primary: { main: 'rgb(0, 36, 119)', text: 'white' },
  secondary: { main: 'rgb(255, 164, 0)', text: 'white' },
  lightPrimary: { main: '#83a6df', text: 'black' },
  white: '#fff',
  darkGray: '#6f737b',
};

/** Colours for control components that do not use the app's palette. */
export const clientTheme = { colors };

export const PreviewerTheme = { colors: { ...colors, lightGray: '#b0bec5' } };
