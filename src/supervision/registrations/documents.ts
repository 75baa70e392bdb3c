import { faultText, SOMETHING_WRONG } from '../../core/request';
import { downloadOnce } from '../../platform/downloads';
import { documentsFolder, readStart } from '../../platform/files';
import { askDocumentAddress } from './requests';

export type Document = { kind: 'pdf' | 'image'; uri: string } | { kind: 'other' };

/** How JPEG, PNG, GIF and WebP begin. */
const PICTURES = ['\xff\xd8\xff', '\x89PNG', 'GIF8', 'RIFF'];

/** A file's name may say anything; its first bytes don't. */
export function kindOf(start: Uint8Array): Document['kind'] {
  const text = String.fromCharCode(...start);
  if (text.startsWith('%PDF-')) return 'pdf';
  return PICTURES.some(sign => text.startsWith(sign)) ? 'image' : 'other';
}

/** A document is fetched once and then lies on the phone. Without an address for it this rejects with the toast's text. */
export async function loadDocument(path: string): Promise<Document> {
  let refusal = SOMETHING_WRONG;
  const address = () => askDocumentAddress(path).catch(error => void (refusal = faultText(error)));
  const file = await downloadOnce({ folder: `${documentsFolder}doc_cache`, path, address });
  if (file.type === 'noAddress') throw new Error(refusal);
  if (file.type !== 'file') return { kind: 'other' };
  const kind = await readStart(file.uri, 12).then(kindOf, () => 'other' as const);
  return { kind, uri: file.uri };
}
