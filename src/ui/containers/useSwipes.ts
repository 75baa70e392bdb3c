import { PanResponder } from 'react-native';
import { useIsRightToLeft } from '../direction';

/** Handlers for a view whose content is turned like pages: a swipe asks for the next one (1) or the one before (-1). */
export function useSwipes(onTurn: (step: 1 | -1) => void, isOn = true) {
  const isRightToLeft = useIsRightToLeft();
  return PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => isOn && Math.abs(dx) > 20 && Math.abs(dx) > 2 * Math.abs(dy),
    onPanResponderRelease: (_, { dx }) => {
      if (Math.abs(dx) > 50) onTurn(dx < 0 === isRightToLeft ? -1 : 1);
    },
  }).panHandlers;
}
