import { useFonts } from 'expo-font';
import { FACES } from './fontFaces';

/** True once texts can be drawn. A face that can't be loaded doesn't hold the app back: the phone's own stands in. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts(FACES);
  return loaded || error !== null;
}
