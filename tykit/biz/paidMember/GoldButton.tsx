import type { ReactNode } from 'react';
import { Submit } from '~/tykit/buttons/Submit';

const GOLD = ['#FBE7C6', '#EFC98A'] as const;
export const BROWN = '#5A3A12';

/** The main button of the screens about paid memberships. */
export const GoldButton = ({ text, onPress }: { text: ReactNode; onPress: () => unknown }) => (
  <Submit
    isLinear
    aotuFixed
    colors={GOLD}
    text={text}
    onClick={onPress}
    boxStyle={{ height: 48, borderRadius: 24 }}
    btnTextStyle={{ fontSize: 16, color: BROWN }}
  />
);
