interface Look {
  color?: string;
  height?: number | string;
  fontSize?: number;
  textAlign?: string;
  placeHolderColor?: string;
}

const NO_PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };

export const buildPlacesAutocompleteStyles = (look: Look) => ({
  description: {
    color: look.color,
    fontSize: look.fontSize,
    paddingTop: 10,
    paddingBottom: 10,
  },
  row: { minHeight: 44, justifyContent: 'center' },
  separator: { height: 1, backgroundColor: '#d2d3d3' },
  container: { flex: 0, height: 'auto', width: '100%' },
  textInputContainer: {
    backgroundColor: 'transparent',
    width: '100%',
    height: look.height,
    borderTopWidth: 0,
    borderBottomWidth: 0,
  },
  textInput: {
    backgroundColor: 'transparent',
    width: '100%',
    height: '100%',
    color: look.color,
    fontSize: look.fontSize,
    textAlign: look.textAlign || 'left',
    placeholderTextColor: look.placeHolderColor,
    ...NO_PADDING,
    marginLeft: 0,
    marginRight: 0,
    marginTop: 0,
  },
  poweredContainer: { display: 'none' },
  listView: { maxHeight: 224, marginBottom: 8 },
  predefinedPlacesDescription: { color: '#1faadb' },
});
