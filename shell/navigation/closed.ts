import type { Router, StackNavigationState } from '@react-navigation/native';

type State = StackNavigationState<Record<string, object | undefined>>;

/** The keys of stacks that a reset has closed. A browser's history still leads to them. */
const closed = new Set<string>();

export const closeForGood = ({ key }: { key: string }): void => void closed.add(key);

/** Ignores a browser's step back into a closed stack: the present screen stays, and the address shows it again. */
export const keepClosed = <Action extends { type: string; payload?: object }>({
  getStateForAction,
}: Router<State, Action>): Partial<Router<State, Action>> => ({
  getStateForAction: (state, action, options) =>
    action.type === 'RESET' && closed.has((action.payload as { key?: string })?.key ?? '')
      ? { ...state }
      : getStateForAction(state, action, options),
});
