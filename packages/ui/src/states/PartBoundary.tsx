import { InlineAlert } from '../components/InlineAlert';
import { ErrorBoundary, type ErrorBoundaryProps } from './ErrorBoundary';

interface PartBoundaryProps extends ErrorBoundaryProps {
  /** Reads again what the part shows. */
  onRetry?: () => void;
}

/**
 * Keeps a card or a row that fails while it is drawn from taking its screen along. Another `resetKey`,
 * such as a newer answer, draws it again.
 */
export class PartBoundary extends ErrorBoundary<PartBoundaryProps> {
  tryAgain = () => {
    this.props.onRetry?.();
    this.drawAgain();
  };

  override render() {
    if (!this.state.caught) return this.props.children;
    return (
      <InlineAlert
        tone="warning"
        testID="part-boundary"
        action={{ label: 'Try again', onPress: this.tryAgain }}
      >
        This could not be shown.
      </InlineAlert>
    );
  }
}
