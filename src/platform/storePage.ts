import { applicationId } from 'expo-application';
import { Linking } from 'react-native';

/** Shows this app in the phone's app store, or on the store's web page where no store app is installed. */
export async function openStorePage(): Promise<void> {
  const page = `details?id=${applicationId}`;
  await Linking.openURL(`market://${page}`)
    .catch(() => Linking.openURL(`https://play.google.com/store/apps/${page}`))
    .catch(() => undefined);
}
