import { Component, type ErrorInfo, type ReactNode } from 'react';
import { InlineAlert } from '../components/InlineAlert';

export interface SectionBoundaryProps {
  children?: ReactNode;
  /** The name of the part, as the notice begins with it. */
  label?: string;
}

/** Keeps one part of a page that fails while it is drawn from taking the rest along. */
export class SectionBoundary extends Component<SectionBoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    console.error('[SectionBoundary]', error, componentStack);
  }

  override render() {
    const { children, label = 'This part of the page' } = this.props;
    if (!this.state.failed) return children;
    return (
      <InlineAlert tone="warning" testID="section-boundary">
        {`${label} could not be shown. Pull to refresh or open the page again.`}
      </InlineAlert>
    );
  }
}
