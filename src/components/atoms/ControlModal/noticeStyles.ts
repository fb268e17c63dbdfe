import { StyleSheet } from 'react-native';

/** A notice over the whole screen: a title above a button. */
export const noticeStyles = StyleSheet.create({
  modal: { flex: 1 },
  wrapper: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#003892',
  },
  titleText: { fontSize: 22, textAlign: 'center', color: 'white', fontWeight: 'bold', margin: 15 },
  button: {
    width: '50%',
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#ffb819',
    margin: 10,
  },
  buttonText: { color: 'white', fontWeight: 'bold' },
});
