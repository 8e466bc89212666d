import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { msg } from '../../core/msg';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { Text } from '../../tykit/Text';

/** How many kinds of goods lie in the cart; nothing when it is empty. */
export function CartBadge() {
  const [count, setCount] = useState(0);
  useEffect(() => {
    storage.getJson<{ purchaseNum?: number }>(cache.PURCHASE_NUM).then((kept) => setCount(kept?.purchaseNum ?? 0));
    return msg.on('purchaseNum:num', setCount);
  }, []);
  if (count <= 0) return null;
  return (
    <LinearGradient colors={['#FF6666', '#FF0A0A']} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={styles.pill}>
      <Text style={styles.count}>{count}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: -6,
    left: 16,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 3,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '#fff',
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { fontSize: 10, lineHeight: 12, color: '#fff' },
});
