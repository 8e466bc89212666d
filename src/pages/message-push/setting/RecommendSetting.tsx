import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { tip } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { wantsRecommendations } from '~/tykit/biz/statistics/services';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { SwitchRow } from '../components/SwitchRow';

/** Switches personal recommendations on or off for this device. */
export default function RecommendSetting() {
  const [isOn, setOn] = useState<boolean>();
  useEffect(() => void wantsRecommendations().then(setOn), []);
  const change = async () => {
    setOn(!isOn);
    await storage.set(cache.RECOMMEND_SETTING, isOn ? '0' : '1');
    tip('操作成功');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="推荐设置" />
      <HintBar text="开启后将展示个性化推荐内容，提升您浏览或购物体验" />
      {isOn !== undefined && (
        <Rows>
          <SwitchRow text="推荐设置" isOn={isOn} onChange={() => void change()} />
        </Rows>
      )}
    </View>
  );
}
