import { translate } from '../core/i18n';
import { systemAlert } from '../platform/alert';
import { isKeyLost, replaceKey } from '../platform/encryptionKey';

/** A phone whose key store fails for good opens nothing that it has kept, and lets nobody sign in. */
export async function offerNewBeginning(): Promise<void> {
  if (!(await isKeyLost())) return;
  systemAlert(
    translate('This phone cannot open what the app has saved'),
    translate(
      'Restart the phone first: that may help. If you begin anew, everything that was saved on this phone and has not been sent yet is lost, and you have to sign in again.',
    ),
    [
      { text: translate('Not now'), style: 'cancel' },
      { text: translate('Begin anew'), onPress: () => void replaceKey().catch(() => systemAlert(translate('Something went wrong'))) },
    ],
  );
}
