import { act, type screen } from '@testing-library/react-native';

type ReactTestInstance = typeof screen.root;

const event = (x: number, time: number) => ({
  nativeEvent: { touches: [], pageX: x, pageY: 0 },
  touchHistory: {
    numberActiveTouches: 1,
    indexOfSingleActiveTouch: 0,
    mostRecentTimeStamp: time,
    touchBank: [
      {
        touchActive: true,
        startTimeStamp: 1,
        ...{ startPageX: 0, startPageY: 0, previousPageX: 0, previousPageY: 0, previousTimeStamp: 1 },
        ...{ currentPageX: x, currentPageY: 0, currentTimeStamp: time },
      },
    ],
  },
});

/** Puts a finger on a view, moves it sideways and lifts it. Without a distance it is a tap. */
export function drag(view: ReactTestInstance, distance = 0): void {
  const { onResponderGrant, onResponderMove, onResponderRelease } = view.props;
  act(() => {
    onResponderGrant(event(0, 1));
    if (distance) onResponderMove(event(distance, 500));
    onResponderRelease(event(distance, 500));
  });
}
