import { type ComponentType, createContext, useContext, useLayoutEffect, useState } from 'react';
import type { ModalProps } from 'react-native';

const { default: Drawn } = jest.requireActual<{ default: ComponentType<ModalProps> }>(
  '@react-native/jest-preset/jest/mocks/Modal',
);

/** So long an iPhone fades a layer out. */
const FADE = 350;

/** The layers that lie side by side, and when each was closed. */
type Layers = Map<object, number>;
export const lowest: Layers = new Map();
const Beside = createContext(lowest);

const hasAny = (layers: Layers) => [...layers.values()].some((closed) => closed + FADE > Date.now());

/**
 * React Native's layer as it is on an iPhone: one that opens while another is there or still going is never seen, and one
 * that closes around another never goes. The kit's own knows that.
 */
export default function Layer({ visible = true, children, ...props }: ModalProps) {
  const beside = useContext(Beside);
  const [inside] = useState<Layers>(() => new Map());
  const [me] = useState({});
  useLayoutEffect(() => {
    if (visible && hasAny(beside)) throw new Error('an iPhone drops this layer: another one is still there');
    if (!visible && hasAny(inside)) throw new Error('an iPhone keeps this layer: another one is still in it');
    if (!visible) return;
    beside.set(me, Number.POSITIVE_INFINITY);
    return () => void beside.set(me, Date.now());
  }, [visible, beside, inside, me]);
  return (
    <Drawn {...props} visible={visible}>
      <Beside.Provider value={inside}>{children}</Beside.Provider>
    </Drawn>
  );
}
