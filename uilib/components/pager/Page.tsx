import { View } from 'react-native';
import type { PageProps } from './pageProps';

export const Page = ({ width, isShown, apart, children }: PageProps) => (
  <View aria-hidden={apart && !isShown} style={{ width }}>
    {children}
  </View>
);
