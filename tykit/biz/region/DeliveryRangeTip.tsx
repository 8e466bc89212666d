import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { hooks } from '~/core/hooks';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface LocateInfo {
  storeInfo?: { distance?: number | null; miniStoreVO?: { storeName?: string; deliveryFlag?: boolean } | null };
}

interface O2oRangeTipsProps {
  isBeyondCallBack?: (isBeyond: boolean) => void;
  getShopInfoCallBack?: (shop: { distance: number; shopName: string }) => void;
  /** Position of the bar on the screen. */
  positionStyle?: StyleProp<ViewStyle>;
}

/** For store delivery: checks whether the nearest store delivers to the buyer's address, and warns him if not. */
export function O2oRangeTips({
  isBeyondCallBack = noop,
  getShopInfoCallBack = noop,
  positionStyle = { bottom: 0 },
}: O2oRangeTipsProps) {
  const [isRenderTips, setIsRenderTips] = useState(false);
  const tell = useEffectEvent((located: LocateInfo | undefined) => {
    const { distance, miniStoreVO: store } = located?.storeInfo ?? {};
    const isBeyond = distance === undefined || !store || store.deliveryFlag === false;
    setIsRenderTips(isBeyond);
    isBeyondCallBack(isBeyond);
    getShopInfoCallBack(
      isBeyond ? { distance: -1, shopName: '门店' } : { distance: distance || 0, shopName: store.storeName || '门店' },
    );
  });
  useEffect(() => {
    if (!hooks.o2oFlag()) return;
    storage.getJson<LocateInfo>(cache.LOCATE_INFO).then((located) => tell(located), noop);
  }, []);

  if (!isRenderTips) return null;
  const color = theme.getThemeColor();
  const text = '当前地址超出门店配送范围，请选择其他地址';
  return (
    <Tap
      label={text}
      onPress={() => msg.emit('router: goToNext', { routeName: 'SelectShippingAddress' })}
      style={[styles.bar, { backgroundColor: `${color}10` }, positionStyle]}
    >
      <Icon name="location" size={16} color={color} />
      <Text style={{ flexShrink: 1, marginHorizontal: 4, fontSize: 12, color }}>{text}</Text>
      <Icon name="next" size={12} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 44,
    paddingLeft: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
});
