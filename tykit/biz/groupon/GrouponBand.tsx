import type { ReactNode } from 'react';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Header } from '~/tykit/page/Header';
import { GrouponSearch } from './GrouponSearch';

/** The head of the group-buying screens: title, search and further content on the mall's colours. */
export function GrouponBand({ title, onBack, children }: { title: string; onBack?: () => void; children?: ReactNode }) {
  return (
    <>
      <Header title={title} changeColor onLeftMenuPress={onBack} />
      <LinearGradient {...gradient(...theme.getLinearColor())}>
        <GrouponSearch />
        {children}
      </LinearGradient>
    </>
  );
}
