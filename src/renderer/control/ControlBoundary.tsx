import { Component, type PropsWithChildren } from 'react';

interface DrawnControl {
  id: string;
  tag: string;
}

/** A control that cannot draw what it was given stays empty and leaves its page alone. */
export class ControlBoundary extends Component<PropsWithChildren<{ control: DrawnControl }>> {
  override state: { hasFailed: boolean; control?: DrawnControl } = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  /** A changed record gets a new try. */
  static getDerivedStateFromProps = (
    { control }: { control: DrawnControl },
    state: { control?: DrawnControl },
  ) => (control === state.control ? null : { control, hasFailed: false });

  override componentDidCatch(error: unknown) {
    const { id, tag } = this.props.control;
    console.error(`Control ${id} ("${tag}") cannot be drawn`, error);
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
