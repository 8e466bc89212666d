import { StyleSheet, View } from 'react-native';
import { look } from '../look';
import { type Drawing, Picture } from '../Picture';
import { platformConst } from '../platformConst';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { Header } from './Header';

interface FallbackPageProps {
  /** The header's title; without it there is no header. */
  title?: string;
  picture: Drawing;
  message: string;
  button: string;
  onPress: () => void;
}

/** A page without regular content: a picture, a message and a button that leads on. */
export function FallbackPage({ title, picture, message, button, onPress }: FallbackPageProps) {
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      {title && <Header title={title} />}
      <View style={styles.body}>
        <Picture of={picture} size={200} />
        <Text style={styles.message}>{message}</Text>
        <Tap label={button} onPress={onPress} style={styles.button}>
          <Text style={{ fontSize: 16, color: platformConst.mainColor }}>{button}</Text>
        </Tap>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  message: { marginTop: 15, marginBottom: 30, fontSize: 15 },
  button: {
    height: 45,
    paddingHorizontal: 40,
    borderRadius: 22.5,
    borderWidth: 1,
    borderColor: platformConst.mainColor,
    justifyContent: 'center',
  },
});
