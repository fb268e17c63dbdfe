import { Alert } from 'react-native';

import type { AlertButton, ShowAlert } from '@/processor/types';

import { reportLayer } from '../taps';

const reportingPress = (button: AlertButton): AlertButton => ({
  ...button,
  onPress() {
    reportLayer();
    button.onPress?.();
  },
});

export const showAlert: ShowAlert = (title, message, buttons = [{ text: 'Aceptar' }]) =>
  Alert.alert(title, message, buttons.map(reportingPress));
