import { Component, type ComponentType } from 'react';

/** Reports an error that ended the whole tree together with the place where it happened. */
export function rootBoundary<P extends object>(
  Root: ComponentType<P>,
  report: (error: unknown, extras: Record<string, unknown>) => void,
): ComponentType<P> {
  return class RootBoundary extends Component<P, { hasFailed: boolean }> {
    static getDerivedStateFromError = () => ({ hasFailed: true });

    override state = { hasFailed: false };

    override componentDidCatch(error: unknown, info: { componentStack?: string | null }) {
      report(error, { componentStack: info.componentStack });
    }

    override render() {
      return this.state.hasFailed ? null : <Root {...this.props} />;
    }
  };
}
