import { ScrollView, StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { theme } from '~/core/theme';
import { Chip } from '~/tykit/biz/goods/FilterSection';
import { SidePanel } from '~/tykit/biz/goods/SidePanel';
import { provinceList } from '~/tykit/biz/region/tables';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { citiesOf, inOrder, NO_FILTER, type StoreFilter } from '../regions';

/** The choices in the panel before they are applied. */
export interface Draft extends StoreFilter {
  /** The province whose cities are shown; empty for "all regions". */
  province: string;
}
export const NO_DRAFT: Draft = { ...NO_FILTER, province: '' };

interface StoreFilterPanelProps {
  /** Also holds choices from an earlier visit that weren't applied. */
  draft: Draft;
  onChange: (draft: Draft) => void;
  onApply: (filter: StoreFilter) => void;
  onClose: () => void;
}

const toggled = (codes: readonly string[], code: string) =>
  codes.includes(code) ? codes.filter((one) => one !== code) : [...codes, code];

/** Filters the stores by operator and region. */
export function StoreFilterPanel({ draft, onChange, onApply, onClose }: StoreFilterPanelProps) {
  const { companyType, province, provinceIds, cityIds } = draft;
  const isSelfOperated = companyType === CompanyType.SELF_OPERATED;
  const cities = citiesOf(province);
  const isMarked = (code: string) =>
    code === province || provinceIds.includes(code) || citiesOf(code).some((city) => cityIds.includes(city.code));
  const apply = () => {
    // "All regions" clears the chosen regions.
    const filter = province ? draft : { ...NO_DRAFT, companyType };
    onChange(filter);
    onApply(inOrder(filter));
  };
  return (
    <SidePanel quiet="重置" onQuiet={() => onChange(NO_DRAFT)} onConfirm={apply} onClose={onClose}>
      <View style={styles.kind}>
        <Text style={styles.title}>店铺类型</Text>
        <Chip
          name="自营店铺"
          isOn={isSelfOperated}
          onPress={() => onChange({ ...draft, companyType: isSelfOperated ? null : CompanyType.SELF_OPERATED })}
        />
        <Text style={styles.title}>所在地区</Text>
      </View>
      <View style={styles.columns}>
        <ScrollView style={styles.provinces}>
          {[{ code: '', name: '所有地区' }, ...provinceList].map(({ code, name }) => (
            <Province
              key={code}
              name={name}
              isOpen={code === province}
              isMarked={isMarked(code)}
              onPress={() => onChange({ ...draft, province: code })}
            />
          ))}
        </ScrollView>
        <ScrollView key={province} style={{ flex: 1 }}>
          {province !== '' && (
            <City
              name="全部"
              isChecked={provinceIds.includes(province)}
              onPress={() => onChange({ ...draft, provinceIds: toggled(provinceIds, province) })}
            />
          )}
          {cities.map(({ code, name }) => (
            <City
              key={code}
              name={name}
              isChecked={cityIds.includes(code)}
              onPress={() => onChange({ ...draft, cityIds: toggled(cityIds, code) })}
            />
          ))}
        </ScrollView>
      </View>
    </SidePanel>
  );
}

interface ProvinceProps {
  name: string;
  isOpen: boolean;
  isMarked: boolean;
  onPress: () => void;
}

const Province = ({ name, isOpen, isMarked, onPress }: ProvinceProps) => (
  <Tap label={name} selected={isOpen} onPress={onPress} style={[styles.row, isOpen && styles.open]}>
    {/* The longest names need two lines. */}
    <Text numberOfLines={2} style={isMarked && { color: theme.getThemeColor() }}>
      {name}
    </Text>
  </Tap>
);

function City({ name, isChecked, onPress }: { name: string; isChecked: boolean; onPress: () => void }) {
  const color = theme.getThemeColor();
  return (
    <Tap label={name} role="checkbox" checked={isChecked} onPress={onPress} style={styles.row}>
      <Text numberOfLines={1} style={[{ flex: 1 }, isChecked && { color }]}>
        {name}
      </Text>
      {isChecked && <Icon name="check" size={16} color={color} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  kind: { padding: look.edge, gap: 12 },
  title: { fontWeight: '600' },
  columns: { flex: 1, flexDirection: 'row' },
  provinces: { width: 100, flexGrow: 0, backgroundColor: look.ground },
  row: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center' },
  open: { backgroundColor: look.card },
});
