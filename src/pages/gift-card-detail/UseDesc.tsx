/*
 * Loads a gift card by the id in the route and shows its terms of use as formatted rich text. The
 * terms are a field of the card, so this page uses the same loadCard as the detail page.
 */
import { ScrollView } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { HtmlView } from '~/tykit/html/HtmlView';
import { formatRichText } from '~/tykit/html/richText';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { loadCard } from './load';

/** The issuer's terms of use for a gift card. */
export default function GiftCardUseDesc({ route }: ScreenProps<'GiftCardUseDesc'>) {
  // A card that loads but has no terms shows the empty notice, which is not a failed load.
  return (
    <LoadedPage title="使用须知" load={() => loadCard(route.params.id ?? '')}>
      {({ useDesc }) =>
        useDesc ? (
          <ScrollView style={{ backgroundColor: look.card }}>
            <HtmlView html={formatRichText(useDesc)} style={{ margin: look.edge }} />
          </ScrollView>
        ) : (
          <TYEmpty emptyImg="book" desc="暂无使用须知" />
        )
      }
    </LoadedPage>
  );
}
