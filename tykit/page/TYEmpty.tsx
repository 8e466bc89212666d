import { Dimensions, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { Destination, RouteName } from '~/core/events/router';
import { msg } from '~/core/msg';
import type { ImageStyle } from '../image/imageProps';
import { look } from '../look';
import { type Drawing, Picture } from '../Picture';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface TYEmptyProps {
  emptyImg?: Drawing;
  desc?: string;
  /** Shows the button "逛逛商品". */
  isToGoodsList?: boolean;
  /** The route that the button opens instead of the goods list. */
  goUrl?: RouteName;
  /** Further parameters for that route. */
  routeParams?: object | null;
  /** The part of the window's height that the view leaves free. */
  marginTop?: number;
  imgStyle?: StyleProp<ImageStyle>;
  tipStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Shown for an empty list. */
export function TYEmpty({
  emptyImg = 'empty',
  desc = '没有搜到商品哦',
  isToGoodsList,
  goUrl = 'GoodsListWithoutBottom' as RouteName,
  routeParams,
  marginTop = 200,
  imgStyle,
  tipStyle,
  style,
}: TYEmptyProps) {
  // Always a new list: one that is already open may show a search.
  const shop = () => {
    const more = Array.isArray(routeParams) ? undefined : routeParams;
    msg.emit('router: push', { routeName: goUrl, showGoBack: true, ...more } as Destination);
  };
  return (
    <View style={[styles.box, { minHeight: Dimensions.get('window').height - marginTop }, style]}>
      <Picture of={emptyImg} size={104} style={imgStyle} />
      <Text style={[styles.tip, tipStyle]}>{desc}</Text>
      {isToGoodsList && (
        <Tap label="逛逛商品" reach={5} onPress={shop} style={styles.button}>
          <Text>逛逛商品</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingTop: 80, paddingBottom: 24 },
  tip: { marginTop: 12, paddingHorizontal: 32, color: look.faint, textAlign: 'center' },
  button: {
    height: 32,
    marginTop: 16,
    paddingHorizontal: 20,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: look.hairline,
    backgroundColor: look.card,
    justifyContent: 'center',
  },
});
