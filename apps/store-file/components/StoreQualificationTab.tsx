import { ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { StoreFileStore } from '../store';

/** The store's licences. They can be read only in the picture viewer. */
export const StoreQualificationTab = Relax<StoreFileStore>()(
  ['view', { store: 'storeArchives' }],
  ({ relaxProps: { store, view } }) => {
    const { businessLicence, catePicList = [], brandPicList = [] } = store;
    const groups = {
      营业执照: businessLicence ? [businessLicence] : [],
      经营资质: catePicList,
      品牌经营资质: brandPicList,
    };
    const filled = Object.entries(groups).filter(([, papers]) => papers.length);
    if (!filled.length) return <TYEmpty desc="暂无资质信息" />;
    return (
      <ScrollView>
        {filled.map(([title, papers]) => (
          <View key={title} style={styles.card}>
            <Text style={{ fontWeight: '600' }}>{title}</Text>
            <View style={styles.papers}>
              {papers.map((path, at) => (
                <Tap key={at} label={`${title}${at + 1}`} onPress={() => void view(path)} style={styles.paper}>
                  <Icon name="file" size={40} color={look.soft} />
                </Tap>
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    );
  },
);

const styles = StyleSheet.create({
  card: { marginBottom: 10, padding: look.edge, gap: 12, backgroundColor: look.card },
  papers: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  paper: {
    width: 112,
    height: 112,
    borderRadius: look.radius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
