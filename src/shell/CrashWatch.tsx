import { Component, type ReactNode } from 'react';
import { throwUncaught } from '../platform/uncaughtErrors';

/** Passes on what a component throws: React Native ends the app over it without a word to whoever notes crashes. */
export class CrashWatch extends Component<{ children: ReactNode }> {
  state = { hasCrashed: false };
  static getDerivedStateFromError = () => ({ hasCrashed: true });
  componentDidCatch = throwUncaught;
  render = () => (this.state.hasCrashed ? null : this.props.children);
}
