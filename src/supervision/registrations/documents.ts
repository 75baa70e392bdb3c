import { faultText, SOMETHING_WRONG } from '../../core/request';
import { downloadOnce } from '../../platform/downloads';
import { kindOf, SIGN_LENGTH } from '../../platform/fileKind';
import { documentsFolder, readStart } from '../../platform/files';
import { askDocumentAddress } from './requests';

export type Document = { kind: 'pdf' | 'image'; uri: string } | { kind: 'other' };

/** A document is fetched once and then lies on the phone. Without an address for it this rejects with the toast's text. */
export async function loadDocument(path: string): Promise<Document> {
  let refusal = SOMETHING_WRONG;
  const address = () => askDocumentAddress(path).catch(error => void (refusal = faultText(error)));
  const file = await downloadOnce({ folder: `${documentsFolder}doc_cache`, path, kinds: ['pdf', 'image'], address });
  if (file.type === 'noAddress') throw new Error(refusal);
  if (file.type !== 'file') return { kind: 'other' };
  const kind = await readStart(file.uri, SIGN_LENGTH).then(kindOf, () => 'other' as const);
  return { kind, uri: file.uri };
}
