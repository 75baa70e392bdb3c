import Constants from 'expo-constants';

/** A browser has no store app, only the store's web page. */
export async function openStorePage(): Promise<void> {
  window.open(`https://play.google.com/store/apps/details?id=${Constants.expoConfig?.android?.package}`, '_blank', 'noopener');
}
