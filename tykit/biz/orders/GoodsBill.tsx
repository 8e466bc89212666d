import { ScrollView, View } from 'react-native';
import { look } from '~/tykit/look';
import { type Gift, GiftList } from '../price/GiftList';
import { OrderSkuList, type OrderSkuListProps } from './OrderSkuList';

/** All lines of an order, and its gifts. */
export const GoodsBill = ({ gifts = [], ...list }: OrderSkuListProps & { gifts?: readonly Gift[] }) => (
  <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
    <OrderSkuList {...list} />
    {gifts.length > 0 && (
      <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
        <GiftList gifts={gifts} />
      </View>
    )}
  </ScrollView>
);
