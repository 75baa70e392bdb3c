/*
 * Shows what the maternal register holds of one mother. The route name decides between pregnant
 * woman and lactating mother, and that type drives both the request and the choice of rows. One
 * request brings the whole record, and a pregnant woman's tabs then pick a visit out of it without
 * asking again. The cards are drawn in every state, with placeholders where there is no value.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { textOf } from '../../core/text/filters';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, TOUCH_SIZE } from '../../ui/tokens';
import { Notice, Page } from '../parts';
import { AntenatalCard, RegistryCard } from './AntenatalCard';
import { profileRows, registryRequest, type MotherType, type RchProfileRecord } from './rows';

/**
 * The code in an error reply that means there is no entry for her.
 */
const NOT_IN_REGISTRY = 40041;
const VISITS = [1, 2, 3, 4];

/** Null when the register has nothing of her. */
async function askRegistry(number: string, type: MotherType): Promise<RchProfileRecord | null> {
  const reply = await postSealed<RchProfileRecord>(Api.RCH_PROFILE, registryRequest(number, type));
  // This has to come before dataOf, so that the known answer becomes null and does not go the way
  // of other errors. Number lets the code arrive as text or as a number.
  if (reply.error && Number(reply.data.code) === NOT_IN_REGISTRY) return null;
  // A reply without data becomes null as well, because undefined stands for not loaded and would
  // show no notice.
  return dataOf(reply) ?? null;
}

export function RCHProfile({ route: { name, params } }: ScreenProps<'RCHProfilePW' | 'RCHProfileLM'>) {
  const type = name === 'RCHProfileLM' ? 'lactating_mother' : 'pregnant_woman';
  // An empty number keeps the request from being sent, and the notice appears at once.
  const number = textOf(params.profile?.health_id);
  const { data, isBusy } = useLoad(() => askRegistry(number, type), { on: 'mount', key: number, enabled: !!number });
  // Null has to become undefined here: the default record of profileRows and visitRows replaces
  // undefined alone, and reading a field of null would throw.
  const record = data ?? undefined;
  const [visit, setVisit] = useState(1);
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="RCH Profile" hasBackButton />
      <Page>
        {isBusy && <Spinner />}
        {(!number || data === null) && <Notice text="Beneficiary RCH Profile Not Available" />}
        <RegistryCard heading="RCH Basic Profile" rows={profileRows(type, record)} />
        {type === 'pregnant_woman' && (
          <>
            <View role="tablist" style={styles.tabs}>
              {VISITS.map(one => (
                <Pressable
                  key={one}
                  role="tab"
                  aria-selected={one === visit}
                  onPress={() => setVisit(one)}
                  style={[styles.tab, one === visit && styles.chosenTab]}
                >
                  <VeloraText style={[styles.tabText, one === visit && styles.chosenText]}>{`ANC ${one}`}</VeloraText>
                </Pressable>
              ))}
            </View>
            <AntenatalCard visit={visit} record={record} />
          </>
        )}
      </Page>
    </Screen>
  );
}

/**
 * Both kinds of tab have a border of the same width, so choosing one changes its colour and does
 * not shift the layout.
 */
const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: { flex: 1, minHeight: TOUCH_SIZE, justifyContent: 'center', borderBottomWidth: 2, borderBottomColor: COLOR.ALTO_APPROX },
  chosenTab: { borderBottomColor: COLOR.PRIMARY },
  tabText: { ...LOOK.text, textAlign: 'center', textTransform: 'uppercase' },
  chosenText: { fontFamily: FONT_FAMILY.POPPINSBOLD, color: COLOR.PRIMARY },
});
