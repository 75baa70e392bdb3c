import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { translate } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { SOMETHING_WRONG } from '../../core/request';
import { systemAlert } from '../../platform/alert';
import { downloadOnce } from '../../platform/downloads';
import { cacheFolder, readBase64 } from '../../platform/files';
import { askToSave, saveToDownloads } from '../../platform/publicDownloads';
import { WebPage } from '../../platform/webView';
import { useSubmit } from '../../ui/hooks';
import { Mask } from '../../ui/loaders';
import { PdfView } from '../../ui/media';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { BareScreen, TYPE } from '../kit';
import { downloadName, isDownload, JOB_AIDS, WATCH_AND_LEARN } from './pages';

const WHY_STORAGE = {
  title: 'Storage Permission',
  message: 'App needs access to your storage to download files.',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
};

/** Puts a document into the phone's Download folder, and answers the app's own copy. */
async function download(address: string): Promise<string> {
  // A job aid changes under its address, so each download is one of its own.
  const fetched = await downloadOnce({ folder: `${cacheFolder}job-aids`, path: `${address} ${Date.now()}`, kinds: ['pdf'], address });
  if (fetched.type !== 'file') throw new Error(SOMETHING_WRONG);
  const saved = await saveToDownloads(downloadName(address), await readBase64(fetched.uri), 'application/pdf');
  saved.announce('Downloading file.');
  systemAlert(translate('Download Complete'), translate('File saved to: ') + saved.path);
  return fetched.uri;
}

/** The programme's pages for officers: its training videos, or its job aids, which are read here once downloaded. */
export function JobAidsScreen({ route: { params } }: ScreenProps<'JobAidsScreen'>) {
  const { url, title } = params.title ? params : WATCH_AND_LEARN;
  const offersDownloads = title !== WATCH_AND_LEARN.title;
  const [isLoading, setLoading] = useState(true);
  const [document, setDocument] = useState<string>();

  useEffect(() => {
    // The download is tried whatever the answer.
    if (offersDownloads) askToSave(WHY_STORAGE).catch(() => undefined);
  }, [offersDownloads]);

  const { submit, isSending } = useSubmit(async (address: string) => setDocument(await download(address)), {
    savesNothing: true,
    holdsNothing: true,
    reopens: 'atOnce',
  });
  const mayOpen = (address: string) => {
    if (!offersDownloads || !isDownload(address)) return true;
    setLoading(false);
    void submit(address);
    return false;
  };

  return (
    <BareScreen backgroundColor={COLOR.WHITE}>
      {document ? (
        <PdfView source={{ uri: document }} style={styles.document} />
      ) : (
        <WebPage url={url || JOB_AIDS.url} mayOpen={mayOpen} onLoading={setLoading} playsAtOnce />
      )}
      {!document && (isLoading || isSending) && (
        <Mask>
          <VeloraText style={styles.loading}>Loading...</VeloraText>
        </Mask>
      )}
    </BareScreen>
  );
}

const styles = StyleSheet.create({
  document: { borderRadius: 20, overflow: 'hidden', backgroundColor: COLOR.WHITE },
  loading: { ...TYPE.title, color: COLOR.WHITE },
});
