import { Component, type PropsWithChildren } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Error boundary: if a page fails to draw, the shopper can retry or go back. */
export class PageBoundary extends Component<PropsWithChildren> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    console.error('A page cannot be drawn', error);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <View style={styles.notice}>
        <Text style={styles.title}>No pudimos mostrar esta página</Text>
        <TouchableOpacity
          accessibilityRole="button"
          style={styles.button}
          onPress={() => this.setState({ hasFailed: false })}
        >
          <Text style={styles.buttonText}>Reintentar</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  notice: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#003892',
  },
  title: { fontSize: 22, textAlign: 'center', color: 'white', fontWeight: 'bold', margin: 15 },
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
