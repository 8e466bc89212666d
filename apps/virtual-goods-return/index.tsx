import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { KitButton } from '~/tykit/buttons/KitButton';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { contact, findChatPage, findServices, type Services } from './services';

/** Explains that virtual goods can't be returned in the app, and leads to customer service. */
export default function VirtualGoodsReturn({ route: { params } }: ScreenProps<'VirtualGoodsReturn'>) {
  const { storeId = 0 } = params;
  const [services, setServices] = useState<Services>();
  const [chatPage, setChatPage] = useState('');
  useEffect(() => {
    void findServices(storeId).then(setServices);
    void findChatPage().then(setChatPage);
  }, [storeId]);

  const isReachable = Boolean(chatPage) || (services && Object.values(services).some(Boolean));
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="申请售后" />
      <View style={styles.body}>
        <Picture of="service" size={120} />
        <Text style={styles.title}>该商品暂不支持申请退款</Text>
        <Text style={{ color: look.soft }}>如有疑问，请联系商家协商处理</Text>
        {services && isReachable && (
          <View style={{ marginTop: 24 }}>
            <KitButton size="large" onPress={() => contact(services, chatPage, params)}>
              联系商家
            </KitButton>
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { paddingTop: 64, alignItems: 'center', gap: 10 },
  title: { marginTop: 12, fontSize: 16, fontWeight: '500' },
});
