import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** The benchmark page of 300 controls, written by hand instead of as a definition. */
export const Shelf = ({ rows }: { rows: number }) => (
  <View style={styles.page}>
    <ScrollView>
      <TouchableOpacity style={styles.button}>
        <Text style={styles.label}>Cambiar</Text>
      </TouchableOpacity>
      <Text style={styles.text}>Sin cambio</Text>
      {Array.from({ length: rows }, (_, at) => (
        <View key={at} style={styles.row}>
          <Text style={styles.name}>{`Producto ${at}`}</Text>
          <Text style={styles.price}>{`$${at}.00`}</Text>
          <Text style={styles.unit}>por pieza</Text>
        </View>
      ))}
    </ScrollView>
  </View>
);

const text = { fontFamily: 'Lato', fontSize: 16, color: '#1D2421' };
const styles = StyleSheet.create({
  page: { width: '100%', height: '100%', backgroundColor: 'white' },
  button: {
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#0A5F3F',
  },
  label: { ...text, fontWeight: 'bold', color: 'white' },
  text,
  row: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { ...text, color: '#3F4542' },
  price: { ...text, fontWeight: 'bold' },
  unit: { ...text, fontSize: 12, color: '#6E7371' },
});
