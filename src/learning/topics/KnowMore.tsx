import { useState } from 'react';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, getOpened } from '../../core/request';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { HelpTexts } from './HelpTexts';
import type { HelpTextBlock } from './topic';

/** Help about the categories. The language header chooses its language; a failure leaves what is shown. */
export function KnowMore({ route: { params } }: ScreenProps<'KnowMore'>) {
  useBackButton();
  const { lang } = useI18n();
  const [shown, setShown] = useState<{ lang: string; blocks: HelpTextBlock[] }>();
  useLoad(async () => dataOf(await getOpened<HelpTextBlock[]>(Api.KNOW_MOR_TEXT)), {
    key: lang,
    on: 'mount',
    onLoaded: blocks => setShown({ lang, blocks }),
  });

  return (
    <Screen>
      <Header title="Know More" hasBackButton />
      <HelpTexts key={shown?.lang} blocks={shown?.blocks} scrollsTo={params.linkScreen ?? ''} />
    </Screen>
  );
}
