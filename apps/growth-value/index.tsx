import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerGrowthValueVO } from '~/api/records/membership';
import { succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { loadLevels } from '~/tykit/biz/points/loadLevels';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { GrowthValueCard } from './GrowthValueCard';

/** The customer's growth, which decides his level, with all his gains. */
export default function GrowthValue() {
  const [rule, setRule] = useState<string>();
  const [layerVisible, setLayerVisible] = useState(false);
  const changeLayer = () => setLayerVisible(!layerVisible);
  const load = () => {
    void ask('GET /customer/growthValue/introduction').then(
      (answer) => succeeded(answer) && setRule(answer.context.remark),
    );
    return loadLevels();
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="会员成长值" />
      <LoadedPart load={load}>
        {(levels, _, renew) => (
          // No `keyProps`: gains have no id, and two of them can have the same time.
          <TyListView
            url="/customer/queryToGrowthValue"
            isWishRefresh
            mainInit={() => void renew()}
            renderHeader={() => <GrowthValueCard levels={levels} changeLayer={changeLayer} />}
            renderLoading={() => <Loading />}
            renderEmpty={() => <TYEmpty desc="没有任何记录哦～" marginTop={320} />}
            renderRow={(gain) => <Gain {...gain} />}
          />
        )}
      </LoadedPart>
      <RuleExplanationModal visible={layerVisible} title="成长值规则说明" rule={rule} onClose={changeLayer} />
    </View>
  );
}

/** The reasons for growth, by the server's number. */
const GrowthValueServiceType = [
  '签到',
  '注册',
  '分享商品',
  '分享注册',
  '分享购买',
  '评论商品',
  '晒单',
  '完善基本信息',
  '绑定微信',
  '添加收货地址',
  '关注店铺',
  '订单完成',
];
const ORDER = 11;

const Gain = ({ serviceType = -1, growthValue = 0, opTime, tradeNo = '' }: CustomerGrowthValueVO) => (
  <View style={styles.row}>
    <View style={{ flex: 1, gap: 4 }}>
      <Text numberOfLines={1}>{GrowthValueServiceType[Number(serviceType)] ?? '成长值变动'}</Text>
      {Number(serviceType) === ORDER && <Text style={styles.note}>订单编号:{tradeNo}</Text>}
      <Text style={styles.note}>{opTime && formatDate(opTime)}</Text>
    </View>
    <Text style={[styles.gain, { color: theme.getThemeColor() }]}>+{growthValue}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: look.edge,
    paddingVertical: look.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  note: { fontSize: 12, color: look.soft },
  gain: { fontSize: 16, fontWeight: '500' },
});
