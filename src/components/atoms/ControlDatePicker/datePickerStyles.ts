import { StyleSheet } from 'react-native';

const CORNERS = {
  borderTopLeftRadius: 12,
  borderTopRightRadius: 12,
  borderBottomLeftRadius: 12,
  borderBottomRightRadius: 12,
};

export const datePickerStyles = StyleSheet.create({
  picker: { width: '100%' },
  modalContent: {
    height: 50,
    ...CORNERS,
    marginLeft: 8,
    marginRight: 8,
    marginBottom: 20,
    flex: 1,
    justifyContent: 'flex-end',
  },
  actionSheetView: {
    backgroundColor: '#ffffff',
    display: 'flex',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 16,
    paddingBottom: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#DBDBDB',
    marginTop: 8,
    ...CORNERS,
  },
});
