import { BackHandler } from 'react-native';

/**
 * Runs on Android's back key: true takes it, otherwise whoever listened before is asked next. Gives the function that ends
 * that.
 */
export function onBackKey(press: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', press);
  return () => subscription.remove();
}
