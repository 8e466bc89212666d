import { type ComponentType, createContext, useContext, useLayoutEffect, useState } from 'react';
import type { ModalProps } from 'react-native';

const { default: Drawn } = jest.requireActual<{ default: ComponentType<ModalProps> }>(
  '@react-native/jest-preset/jest/mocks/Modal',
);

/** Milliseconds in which an iPhone fades a layer out. */
const FADE = 350;

/** Layers beside each other, with the time at which each was closed. */
type Layers = Map<object, number>;
export const lowest: Layers = new Map();
const Beside = createContext(lowest);

const hasAny = (layers: Layers) => [...layers.values()].some((closed) => closed + FADE > Date.now());

/**
 * React Native's modal layer with the limits of an iPhone: a layer that opens while another one is visible or fading
 * out never shows, and a layer that closes around an open one never goes away. The kit's own layers have to avoid both.
 */
export default function Layer({ visible = true, children, ...props }: ModalProps) {
  const beside = useContext(Beside);
  const [inside] = useState<Layers>(() => new Map());
  const [me] = useState({});
  useLayoutEffect(() => {
    if (visible && hasAny(beside)) throw new Error('an iPhone would not show this layer: another one is still there');
    if (!visible && hasAny(inside))
      throw new Error('an iPhone could not close this layer: another one is still open in it');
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
