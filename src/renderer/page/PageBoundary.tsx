import { Component, type PropsWithChildren } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';

import { noticeStyles } from '@/components/atoms/ControlModal/noticeStyles';

/** One page that fails to draw does not blank the app: the shopper can try again or go back. */
export class PageBoundary extends Component<PropsWithChildren> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    console.error('A page cannot be drawn', error);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <View style={noticeStyles.wrapper}>
        <Text style={noticeStyles.titleText}>No pudimos mostrar esta página</Text>
        <TouchableOpacity
          accessibilityRole="button"
          style={noticeStyles.button}
          onPress={() => this.setState({ hasFailed: false })}
        >
          <Text style={noticeStyles.buttonText}>Reintentar</Text>
        </TouchableOpacity>
      </View>
    );
  }
}
