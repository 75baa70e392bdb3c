import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { HtmlView } from '../../platform/htmlView';
import { WebPage } from '../../platform/webView';
import { Header } from '../../ui/headers';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { PAGE_STYLE, PRIVACY_PAGE, TERMS_PAGE } from './packagedPages';

/** A mother signs in there, on a phone that the next one will hold. */
const asksWhoYouAre = (url: string) => url === Api.APP_BENEFICIARY_INTERFACE_URL;

/** A page of the web, or one that comes with the app. It needs no session. */
export function Support({ route: { params } }: ScreenProps<'Support'>) {
  useBackButton();
  const { title = '', url = '', isHTML, isTnC, hasBackButton, showHeader } = params;
  if (!isHTML && !url) return <NothingToShow title={title} />;

  return (
    <Screen>
      {showHeader && <Header title={title} hasBackButton={hasBackButton} />}
      {isHTML ? (
        <HtmlView html={isTnC ? TERMS_PAGE : PRIVACY_PAGE} css={PAGE_STYLE} />
      ) : (
        <WebPage url={url} asksWhoYouAre={asksWhoYouAre(url)} />
      )}
    </Screen>
  );
}
