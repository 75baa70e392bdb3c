import { createNavigationContainerRef } from '@react-navigation/native';

/** Navigates from outside any screen. */
export const navigationRef = createNavigationContainerRef<Record<string, any>>();
