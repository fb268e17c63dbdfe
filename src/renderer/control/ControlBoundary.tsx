import { Component, type PropsWithChildren } from 'react';

interface DrawnControl {
  id: string;
  tag: string;
}

/** Error boundary: a control that fails to draw stays empty, but the rest of the page works. */
export class ControlBoundary extends Component<PropsWithChildren<{ control: DrawnControl }>> {
  override state: { hasFailed: boolean; control?: DrawnControl } = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  /** Tries to draw the control again when its record has changed. */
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
