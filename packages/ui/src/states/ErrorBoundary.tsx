import { Component, type ErrorInfo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { Row } from '../layout/Arrange';
import { spacing } from '../theme/tokens';
import { EmptyState } from './EmptyState';

export interface ErrorBoundaryProps {
  children?: ReactNode;
  /** Leads to the start; without it no such way is offered. */
  onHome?: () => void;
  homeLabel?: string;
  /** A change of this value draws the children again. */
  resetKey?: unknown;
}

interface State {
  /** Wrapped, since anything can be thrown, even nothing. */
  caught?: { error: unknown };
}

/** Keeps a screen that fails while it is drawn from taking the application along. */
export class ErrorBoundary<Props extends ErrorBoundaryProps = ErrorBoundaryProps> extends Component<
  Props,
  State
> {
  override state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { caught: { error } };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    console.error('[ErrorBoundary]', error, componentStack);
  }

  override componentDidUpdate(previous: ErrorBoundaryProps, { caught }: State) {
    // A failure that came with the change itself is a new one and stays.
    if (caught && !Object.is(previous.resetKey, this.props.resetKey)) this.drawAgain();
  }

  drawAgain = () => this.setState({ caught: undefined });

  override render(): ReactNode {
    const { children, onHome, homeLabel = 'Go to start' } = this.props;
    const { caught } = this.state;
    if (!caught) return children;
    return (
      <View testID="error-boundary" style={styles.block}>
        <EmptyState
          tone="alert"
          icon="alert-circle"
          title="This screen stopped working"
          description="Nothing you saved was lost. Try again, and if it keeps happening, go back and open it again."
        />
        <Row wrap gap={2} justify="center">
          <Button variant="secondary" icon="refresh" onPress={this.drawAgain}>
            Try again
          </Button>
          {onHome ? (
            <Button
              variant="secondary"
              icon="home"
              onPress={() => {
                this.drawAgain();
                onHome();
              }}
            >
              {homeLabel}
            </Button>
          ) : null}
        </Row>
        {__DEV__ ? (
          <ThemedText selectable style={styles.detail}>
            {caught.error instanceof Error ? caught.error.message : String(caught.error)}
          </ThemedText>
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  block: { padding: spacing(4), gap: spacing(3) },
  detail: { fontSize: 12, opacity: 0.6, textAlign: 'center' },
});
