import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appNavigation, type ScreenProps } from '../../core/navigation';
import { showError } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { useLoad } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { PdfView } from '../../ui/media';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { Middle, MovableImage, NoData, TYPE } from '../kit';
import { loadDocument } from './documents';

const TITLE = 'Document Preview';
const DARK = '#2B2B2B';

/** A paper of the registration under review. */
export function BeneficiaryDocumentView({ route: { params } }: ScreenProps<'BeneficiaryDocumentView'>) {
  if (!params.path) return <NoData title={TITLE} />;
  return (
    <Screen backgroundColor={DARK} barColor={DARK}>
      <View style={styles.header}>
        <IconButton icon="close" label="Close" color={COLOR.WHITE} onPress={appNavigation.goBack} />
        <VeloraText role="heading" numberOfLines={1} style={styles.title}>
          {TITLE}
        </VeloraText>
      </View>
      <View style={styles.body}>
        <Preview key={params.path} path={params.path} />
      </View>
    </Screen>
  );
}

function Preview({ path }: { path: string }) {
  const { data, isLoading } = useLoad(() => loadDocument(path), { on: 'mount', onFault: showError });
  const [isDamaged, setDamaged] = useState(false);

  if (isLoading) return <Spinner color={COLOR.WHITE} />;
  if (!data) return null;
  if (data.kind === 'image') return <MovableImage uri={data.uri} height={300} label={TITLE} />;
  if (data.kind === 'pdf' && !isDamaged) return <PdfView source={{ uri: data.uri }} onFailure={() => setDamaged(true)} />;
  return (
    <Middle>
      <VeloraText style={styles.text}>Preview not available. Please download.</VeloraText>
    </Middle>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 6 },
  title: { ...TYPE.label, flex: 1, fontSize: FONT_SIZE.f16, color: COLOR.WHITE },
  body: { flex: 1, justifyContent: 'center', overflow: 'hidden' },
  text: { ...TYPE.text, color: COLOR.WHITE, textAlign: 'center' },
});
