import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { KitButton } from '~/tykit/buttons/KitButton';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** Shown to visitors, as only customers can earn on goods. `enter` runs after the login. */
export function Visitor({ header, enter }: { header: ReactNode; enter: () => void }) {
  const logIn = () => msg.emit('loginModal:toggleVisible', { callBack: enter });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the login opens once by itself, and later by the button
  useEffect(logIn, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      {header}
      <TYEmpty emptyImg="gift" desc="登录后查看可以推广的商品" style={{ height: 260 }} />
      <View style={{ alignItems: 'center' }}>
        <KitButton type="primary" onPress={logIn}>
          登录
        </KitButton>
      </View>
    </View>
  );
}
