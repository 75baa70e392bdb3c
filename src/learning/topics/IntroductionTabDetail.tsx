import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { HtmlView } from '../../platform/htmlView';
import { WebPage } from '../../platform/webView';
import { Header } from '../../ui/headers';
import { EmptyList } from '../../ui/lists';
import { Spinner } from '../../ui/loaders';
import { PdfView } from '../../ui/media';
import { Screen } from '../../ui/Screen';
import { HelpTexts } from './HelpTexts';
import type { IntroductionTopic } from './topic';

const TOPIC_STYLE = `
  body { width: 100%; margin: 20px 0; padding: 0; font-family: Poppins-Regular, sans-serif }
  img { width: 200px; margin: 14px 0 }
  li { margin: 5px 0; padding-right: 25px; font-size: 18px }
  p { padding: 0 25px; font-weight: bold }
  span { display: block; text-align: center }`;

export function IntroductionTabDetail({ route: { params } }: ScreenProps<'IntroductionTabDetail'>) {
  useBackButton();
  const topic = params.data ?? {};
  const [isLoading, setLoading] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  return (
    <Screen>
      <Header title={topic.label} hasBackButton />
      {isLoading && <Spinner size="small" style={styles.spinner} />}
      {hasFailed ? (
        <View style={styles.middle}>
          <EmptyList text="Resource not found" />
        </View>
      ) : (
        <Content topic={topic} onLoading={setLoading} onFailure={() => setFailed(true)} />
      )}
    </Screen>
  );
}

interface ContentProps {
  topic: IntroductionTopic;
  onLoading: (isLoading: boolean) => void;
  onFailure: () => void;
}

function Content({ topic: { content_type, label, link = '', data }, onLoading, onFailure }: ContentProps) {
  switch (content_type) {
    case 'link':
      return link ? <WebPage url={link} onLoading={onLoading} withoutStorage /> : null;
    case 'html':
      return <HtmlView html={link} css={TOPIC_STYLE} title="Uploads" width={320} onLoading={onLoading} />;
    case 'img':
      return <Image source={link} alt={label} contentFit="contain" contentPosition="top" onError={onFailure} style={styles.picture} />;
    case 'pdf':
      return <PdfView source={{ address: link }} onFailure={onFailure} />;
    case 'json':
      return <HelpTexts blocks={data} />;
    default:
      return null;
  }
}

const styles = StyleSheet.create({
  spinner: { margin: 8 },
  middle: { flex: 1, justifyContent: 'center' },
  picture: { flex: 1, margin: 16 },
});
