import type { NativeStackScreenProps } from '@react-navigation/native-stack';

/**
 * What a screen is given. Routes are named by text, since the same name leads to different places from different
 * stacks; `Params` describes what the screen itself expects.
 */
export type ScreenProps<Params extends object | undefined = undefined> = Omit<
  NativeStackScreenProps<Record<string, any>>,
  'route'
> & { route: { name: string; params: Params } };
