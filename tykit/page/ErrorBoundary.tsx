import { Component, type ComponentType, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { DrawnSlices } from '~/core/state/slice';
import { look } from '../look';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface BoundaryProps {
  tip?: string;
  /** Shown instead of the error page; null shows nothing. */
  fallbackComponent?: ReactNode;
  onError?: () => void;
  operateBtnName?: string;
  operateBtnCallBack?: () => void;
}

/** Shows its children until one of them fails to render, then an error page with a way out. */
export class ErrorBoundary extends Component<BoundaryProps & { children?: ReactNode }, { hasError: boolean }> {
  override state = { hasError: false };
  readonly #drawn = new Set<() => void>();

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch() {
    // With a fallback only a part of the page has failed: the rest still needs its slices.
    if (this.props.fallbackComponent === undefined) for (const clean of this.#drawn) clean();
    this.props.onError?.();
  }

  override render() {
    if (!this.state.hasError)
      return <DrawnSlices.Provider value={this.#drawn}>{this.props.children}</DrawnSlices.Provider>;
    const {
      tip = '抱歉，当前页面崩溃了',
      fallbackComponent,
      operateBtnName = '去首页',
      operateBtnCallBack = () => msg.emit('router: refresh'),
    } = this.props;
    if (fallbackComponent !== undefined) return fallbackComponent;
    return (
      <View style={styles.page}>
        <Picture of="cart" size={104} />
        <Text style={styles.tip}>{tip}</Text>
        <Tap label={operateBtnName} reach={6} onPress={operateBtnCallBack} style={styles.button}>
          <Text style={{ fontSize: 12 }}>{operateBtnName}</Text>
        </Tap>
      </View>
    );
  }
}

export const ErrorBoundaryHOC =
  (boundary: BoundaryProps) =>
  <P extends object>(View: ComponentType<P>): ComponentType<P> =>
    function Bounded(props) {
      return (
        <ErrorBoundary {...boundary}>
          <View {...props} />
        </ErrorBoundary>
      );
    };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: look.card },
  tip: { marginTop: 8, fontSize: 12, color: 'rgba(0, 0, 0, 0.4)' },
  button: {
    marginTop: 8,
    width: 80,
    height: 28,
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
