import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GoodsBrandVO, GoodsCateVO, OfferedLabelVO } from '~/api/records/discovery';
import type { GoodsPropVO } from '~/api/records/goods';
import { deepEqual } from '~/core/util/equal';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { nameOf } from './brands';
import { Chip, chipStyles, FilterSection } from './FilterSection';
import { detailsOf, type Filters, inOrder, NO_FILTERS, toggleDetail, toggled, valuesOf } from './filters';
import { PriceRange } from './PriceRange';
import { SidePanel } from './SidePanel';

/** The filters that are offered. A section without a list is left out. */
export interface FilterOffer {
  brandList?: readonly GoodsBrandVO[];
  cateList?: readonly GoodsCateVO[];
  goodsLabels?: readonly OfferedLabelVO[];
  goodsProps?: readonly GoodsPropVO[];
  /** The buyer is a distributor, who earns on shared goods. */
  isDistributor?: boolean;
  /** The mall has enterprise prices. */
  iepSwitch?: boolean;
  /** Sold-out goods can be hidden. */
  outOfStockFlag?: boolean;
  /** The server filters by categories and brands only. */
  isByKindOnly?: boolean;
  /** The goods are for distributors, to share or to put into their shops: filters about the payment are left out. */
  resoldTo?: 'friends' | 'shop';
}

interface FilterDrawerProps extends FilterOffer {
  /** The filters in use. When more than the brands changes in them, unapplied changes in the panel are dropped. */
  filters: Filters;
  /** The tab bar is below the panel, instead of the screen's edge. */
  hasBottom?: boolean;
  onApply: (filters: Filters) => void;
  /** Opens the panel with all brands. The brands chosen here are ticked there. */
  onAllBrands: (brandIds: Filters['selectedBrandIds']) => void;
  onClose: () => void;
}

/** The number of properties that show some of their values while they are folded. */
const OPEN_PROPERTIES = 2;

/** The panel with the filters of a list of goods. Changes take effect only when they are applied. */
export function FilterDrawer({ filters, hasBottom, onApply, onAllBrands, onClose, ...offer }: FilterDrawerProps) {
  const [lastFilters, setLastFilters] = useState(filters);
  const [copy, setCopy] = useState(filters);
  if (lastFilters !== filters) {
    setLastFilters(filters);
    const { selectedBrandIds } = filters;
    setCopy(deepEqual({ ...lastFilters, selectedBrandIds }, filters) ? { ...copy, selectedBrandIds } : filters);
  }
  const change = (changes: Partial<Filters>) => setCopy({ ...copy, ...changes });

  const { brandList = [], cateList = [], isByKindOnly } = offer;
  const { goodsLabels = [], goodsProps = [] } = isByKindOnly ? {} : offer;
  return (
    <SidePanel
      hasBottom={hasBottom}
      onClose={onClose}
      quiet="重置"
      onQuiet={() => setCopy(NO_FILTERS)}
      onConfirm={() => onApply(inOrder(copy))}
    >
      <FormScroll contentContainerStyle={styles.content}>
        {!isByKindOnly && (
          <>
            <Switches copy={copy} change={change} {...offer} />
            <PriceRange low={copy.salePriceLow} high={copy.salePriceHigh} onChange={change} />
          </>
        )}
        <FilterSection
          title="品牌"
          options={brandList.map((brand) => ({ id: brand.brandId, name: nameOf(brand) }))}
          chosen={copy.selectedBrandIds}
          onPress={(id) => change({ selectedBrandIds: toggled(copy.selectedBrandIds, id) })}
          isOpen={copy.brandExpanded}
          onFold={(brandExpanded) => change({ brandExpanded })}
        >
          <Tap label="全部品牌" onPress={() => onAllBrands(copy.selectedBrandIds)} style={chipStyles.chip}>
            <Text style={{ fontSize: 12 }}>全部品牌</Text>
            <Icon name="next" size={12} color={look.soft} />
          </Tap>
        </FilterSection>
        <FilterSection
          title="分类"
          options={cateList.map(({ cateId, cateName = '' }) => ({ id: cateId, name: cateName }))}
          chosen={copy.selectedCateIds}
          onPress={(id) => change({ selectedCateIds: toggled(copy.selectedCateIds, id) })}
          isOpen={copy.cateExpanded}
          onFold={(cateExpanded) => change({ cateExpanded })}
        />
        <FilterSection
          title="标签"
          options={goodsLabels.map(({ goodsLabelId, labelName = '' }) => ({ id: goodsLabelId, name: labelName }))}
          chosen={copy.selectedLabelIds}
          onPress={(id) => change({ selectedLabelIds: toggled(copy.selectedLabelIds, id) })}
        />
        {goodsProps.map((property, at) => {
          const { propId, propName = '' } = property;
          return (
            <FilterSection
              key={propId}
              title={propName}
              options={valuesOf(property)}
              chosen={detailsOf(copy.propDetails, propId)}
              onPress={(id) => change({ propDetails: toggleDetail(copy.propDetails, propId, id) })}
              isOpen={Boolean(copy.expandProp[propId])}
              onFold={(isOpen) => change({ expandProp: { ...copy.expandProp, [propId]: isOpen } })}
              isHidden={at >= OPEN_PROPERTIES}
            />
          );
        })}
      </FormScroll>
    </SidePanel>
  );
}

interface SwitchesProps extends FilterOffer {
  copy: Filters;
  change: (changes: Partial<Filters>) => void;
}

function Switches({ copy, change, isDistributor, iepSwitch, outOfStockFlag, resoldTo }: SwitchesProps) {
  const { selectSelfCompany, selectHideGoods, pointsUsageFlag, isIep, selectShareProfits, stockFlag } = copy;
  const inStock = stockFlag === null ? 1 : null;
  return (
    <View style={styles.switches}>
      <Chip
        name="自营商品"
        isOn={selectSelfCompany}
        onPress={() => change({ selectSelfCompany: !selectSelfCompany })}
      />
      {resoldTo === 'shop' && (
        <Chip
          name="隐藏已选商品"
          isOn={selectHideGoods}
          onPress={() => change({ selectHideGoods: !selectHideGoods })}
        />
      )}
      {!resoldTo && (
        <Chip name="积分可用" isOn={pointsUsageFlag} onPress={() => change({ pointsUsageFlag: !pointsUsageFlag })} />
      )}
      {!resoldTo && iepSwitch && <Chip name="企业专享" isOn={isIep} onPress={() => change({ isIep: !isIep })} />}
      {!resoldTo && isDistributor && (
        <Chip
          name="分享赚"
          isOn={selectShareProfits}
          onPress={() => change({ selectShareProfits: !selectShareProfits })}
        />
      )}
      {outOfStockFlag && (
        <Chip
          name="仅看有货"
          isOn={stockFlag === 1}
          onPress={() => change({ stockFlag: inStock, isOutOfStockShow: inStock })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { padding: look.edge, gap: 20 },
  switches: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
