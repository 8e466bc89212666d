/*
 * Puts together the footprint page from a header, the edit bar, the list and the delete bar, which
 * work together through one shared state.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { DeleteBar } from './components/DeleteBar';
import { EditBar } from './components/EditBar';
import { FootprintList } from './components/FootprintList';
import { footprintMain } from './constant';

/** Goods that the customer has looked at in the last three months. */
export default function Footprint() {
  const isEmpty = footprintMain.use((state) => state.footprintListTotal === 0);
  // Returns clean as the cleanup of the effect, so the state is reset when the page closes.
  useEffect(() => footprintMain.clean, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的足迹" />
      {!isEmpty && <EditBar />}
      <FootprintList />
      {!isEmpty && <DeleteBar />}
    </View>
  );
}
