import { fromByteArray } from 'base64-js';
import { Component, lazy, Suspense, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { http } from '../../core/request/http';
import { readBase64 } from '../../platform/files';
import { LoaderData } from '../loaders';
import { COLOR } from '../tokens';

/** A stored file, the document itself, or an address that is fetched at every showing. */
type PdfSource = { uri: string } | { base64: string } | { address: string };

interface Props {
  source: PdfSource;
  onLoad?: (pages: number) => void;
  /** The document can't be had or isn't a PDF. The view then stays empty. */
  onFailure?: (reason: string) => void;
  style?: StyleProp<ViewStyle>;
}

// The reader is larger than all the rest of the app.
const PdfPages = lazy(() => import('../../platform/pdf/PdfPages'));

const WEB_VIEW = { useExpoDOMWebView: false, cacheEnabled: false, nestedScrollEnabled: true, style: { backgroundColor: 'transparent' } };

/** Android itself would wait for ever on a line that has gone dead. */
const LONGEST_MS = 120_000;

async function read(source: PdfSource): Promise<string> {
  if ('base64' in source) return source.base64;
  if ('uri' in source) return readBase64(source.uri);
  const headers = { 'Cache-Control': 'no-store' };
  const { status, body } = await http({ url: source.address, method: 'GET', headers, bytes: true, timeoutMs: LONGEST_MS });
  if (status !== 200) throw new Error(`The server answered ${status}`);
  return fromByteArray(new Uint8Array(body));
}

/** A PDF with all its pages and zoom. It fills the room that it is given, needs no network and keeps no copy. */
export const PdfView = (props: Props) => <OnePdf key={Object.values(props.source)[0]} {...props} />;

function OnePdf({ source, onLoad, onFailure, style }: Props) {
  const { t } = useI18n();
  const [isLoading, setLoading] = useState(true);

  const fail = async (reason: string) => {
    setLoading(false);
    onFailure?.(reason);
  };

  return (
    <View style={[styles.view, style]}>
      <WhenReaderIsMissing tell={fail}>
        <Suspense>
          <PdfPages
            read={() => read(source)}
            onLoad={async pages => {
              setLoading(false);
              onLoad?.(pages);
            }}
            onFailure={fail}
            labels={{ page: t('Page'), zoomIn: t('Zoom in'), zoomOut: t('Zoom out') }}
            dom={WEB_VIEW}
          />
        </Suspense>
      </WhenReaderIsMissing>
      {isLoading && (
        <View style={styles.loader}>
          <LoaderData />
        </View>
      )}
    </View>
  );
}

/** A browser fetches the reader when it is first needed, which can fail; the screen around it lives on. */
class WhenReaderIsMissing extends Component<{ tell: (reason: string) => void; children: ReactNode }> {
  state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  componentDidCatch = (error: Error) => this.props.tell(String(error));
  render = () => (this.state.hasFailed ? null : this.props.children);
}

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden', backgroundColor: COLOR.WILD_SAND },
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
