import { appConfig } from '../../core/config';
import { SOMETHING_WRONG } from '../../core/request';
import { showToast } from '../../core/toast';
import { downloadOnce } from '../../platform/downloads';
import { cacheFolder, documentsFolder } from '../../platform/files';
import { useWhenShown } from '../../ui/hooks';
import { usePdfViewer } from '../../ui/media';

interface GuideShelf {
  folder: string;
  /** What is said when a download breaks off. */
  whenBroken: string;
}

/** A worker needs her guides again, also without a network; an officer only looks at them. */
export const WORKERS_GUIDES: GuideShelf = { folder: `${documentsFolder}ecce_pdfs`, whenBroken: 'Download failed' };
export const OFFICERS_GUIDES: GuideShelf = { folder: cacheFolder, whenBroken: SOMETHING_WRONG };

const say = (text: string) => showToast({ type: 'info', text, ms: 2000 });

/** The guide's file on the phone, fetched the first time. It tells the user how it goes, also when there is none. */
export async function fetchGuide(path: string | null, { folder, whenBroken }: GuideShelf): Promise<string | undefined> {
  const address = appConfig.CdnUri + path;
  const onStart = () => say('Download Started');
  const got = path ? await downloadOnce({ folder, path, ending: '.pdf', kinds: ['pdf'], address, onStart }) : null;
  if (got?.type !== 'file') return void say(got?.type === 'failed' ? whenBroken : 'Failed to download file');
  say(got.isNew ? 'Download Completed' : 'Opening PDF...');
  return got.uri;
}

/** Draw `viewer` anywhere in the screen. */
export function useGuides(shelf: GuideShelf) {
  const { openPdf, viewer } = usePdfViewer('Activity Guide', () => say('No Pdf Viewer Found'));
  const whenShown = useWhenShown();
  const openGuide = async (path: string | null) => {
    const file = await fetchGuide(path, shelf);
    // The phone's viewer would cover whatever she has gone on to.
    if (file) whenShown(() => openPdf(file));
  };
  return { openGuide, viewer };
}
