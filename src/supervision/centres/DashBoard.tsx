/*
 * Shows one centre's day and month on a sheet of cards, for the centre that was chosen before the
 * screen opened. Five loads run side by side under the centre's id, each with its own fault
 * message, so a failure in one leaves the figures of the others standing. The count of pending
 * registrations isn't loaded here but read from a value shared with the registration screens.
 * Small cards below turn the loaded figures into rings, sums and lines, and the buttons lead on to
 * the screens with the details.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate, useI18n } from '../../core/i18n';
import { appNavigation, openChosen } from '../../core/navigation';
import { fillPlaces } from '../../core/text/labels';
import { showError, showToast } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { Ring } from '../../ui/charts';
import { inLanguage } from '../../ui/dates';
import { useLoad } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { UNKNOWN } from '../../ui/LoadFailed';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import {
  calculatePercentage,
  Card,
  Figures,
  formatTime,
  GREEN,
  Grow,
  LabelledFigure,
  Line,
  NAVY,
  Onward,
  ORANGE,
  outOf,
  PendingRegistrations,
  ProgressBarModal,
  RED,
  SheetScreen,
  Spinner,
  TitleLine,
  TYPE,
  type Figure,
} from '../kit';
import { centreCounts, reviewedCentre } from '../registrations/underReview';
import { useChosenCentre, type AssignedEntry } from './entry';
import {
  loadGivenGrowth,
  loadNutritionCounts,
  loadOptionRequests,
  loadPendingGrowth,
  loadWorkerDashboard,
  type NutritionCounts,
  type WorkerDashboard,
} from './loads';

/**
 * Takes the title first and gives back a handler that fits `onFault`. Both texts are translated
 * when the fault happens, not when the screen is drawn, so they follow the language of that
 * moment.
 */
const toastTitled = (title: string) => (fault: string) => showToast({ type: 'error', title: translate(title), text: translate(fault) });

/** One centre's day and month, as its supervisor reads them. */
export function DashBoard() {
  const { lang } = useI18n();
  // The cards depend on this choice: its id keys the loads below, and its own fields fill the
  // header and the line about the opening.
  const centre = useChosenCentre();
  const id = centre.zone_id;
  // One element for the current month, made once and placed in several cards, so that they can't
  // differ in language or month.
  const month = <CustomText style={TYPE.note}>{inLanguage(useToday(), lang).format('MMMM YYYY')}</CustomText>;

  // None of the five waits for another. Each holds its own data and busy state, which is why the
  // cards must cope with one part being there and another not.
  const dashboard = useLoad(() => loadWorkerDashboard(centre), { key: id, onFault: showError });
  const given = useLoad(() => loadGivenGrowth(id), { key: id, onFault: toastTitled('Error getting growth monitoring data.') });
  const pending = useLoad(() => loadPendingGrowth(id), { key: id, onFault: toastTitled('Something went wrong ... !') });
  const requests = useLoad(() => loadOptionRequests(id), { key: id, onFault: showError });
  const nutrition = useLoad(() => loadNutritionCounts(id), { key: id, onFault: showError });
  // The ids are compared as text, so 12 and '12' are the same centre. The result is undefined
  // while there are no counts and also when this centre isn't among them.
  const registrations = centreCounts.useValue()?.find(({ awc_id }) => String(awc_id) === String(id));
  // Without a count for this centre, a record with nothing but its id is set, so the screen that
  // opens still has a centre to go by.
  const openRegistrations = () => openChosen('NonAadharStatusList', () => reviewedCentre.set(registrations ?? { awc_id: id }));

  // Undefined until the dashboard has loaded and after a failure without data; the figures that
  // read it are then undefined too, not 0.
  const counts = dashboard.data?.countData;
  // `Number` lets a role of 5 and of '5' both count. An empty list gives 0, which `??` keeps; only
  // a missing list gives `UNKNOWN`.
  const supervisorEntries = given.data?.filter(row => Number(row.user_role) === 5).length ?? UNKNOWN;

  const header = (
    <>
      <TitleLine title={centre.zone_name ?? ''} asWritten />
      <View style={styles.worker}>
        <CustomText style={styles.white}>{centre.first_name}</CustomText>
        <CustomText style={styles.white}>{centre.mobile_number}</CustomText>
      </View>
    </>
  );

  // The two busy signs go away as soon as the first of their loads ends, since their conditions
  // are joined with "and". The growth card then appears with `UNKNOWN` for the half that is still
  // on its way, and the modal closes while the other two loads may still be running.
  return (
    <SheetScreen header={header} inTabs>
      <DayCard centre={centre} day={dashboard.data?.dailyTracking} />
      <PendingRegistrations count={registrations?.pending_count} onOpen={openRegistrations} />
      <Card title="Home Visit" beside={month}>
        <Figures>
          <LabelledFigure label="Visit Completed" value={counts?.homeVisitSsCompletedCount} color={GREEN} />
          <LabelledFigure label="Visit Due" value={counts?.homeVisitSsDueCount} color={ORANGE} />
        </Figures>
      </Card>
      <Awaited isBusy={given.isBusy && pending.isBusy}>
        <Card title="Growth Monitoring" beside={<Onward text="View" onPress={() => appNavigation.navigate('GrouthMonitring')} />}>
          <View style={styles.belowTitle}>{month}</View>
          <Figures>
            <LabelledFigure label="Completed" value={given.data?.length ?? UNKNOWN} color={GREEN} />
            <LabelledFigure label="Pending" value={pending.data?.length ?? UNKNOWN} color={ORANGE} />
          </Figures>
          <CountLine label="Supervisor Entries :" value={supervisorEntries} />
        </Card>
      </Awaited>
      <Card title="SAM and Underweight Children" beside={month}>
        <Figures>
          <LabelledFigure label="SAM Children" value={counts?.samChildrenCount} color={RED} />
          <LabelledFigure label="Underweight Children" value={counts?.underweightChildrenCount} color={ORANGE} />
        </Figures>
      </Card>
      <NutritionCard month={month} counts={nutrition.data} waiting={requests.data?.REQUEST?.length} />
      <ProgressBarModal visible={dashboard.isBusy && requests.isBusy && nutrition.isBusy} />
    </SheetScreen>
  );
}

/** A spinner in a card's place, which keeps its room: else the buttons below would move from under the finger. */
const Awaited = ({ isBusy, children }: { isBusy: boolean; children: ReactNode }) => (
  <View>
    <View aria-hidden={isBusy} style={isBusy && styles.unseen}>
      {children}
    </View>
    {isBusy && (
      <View style={StyleSheet.absoluteFill}>
        <Spinner />
      </View>
    )}
  </View>
);

/**
 * The day is undefined until the dashboard has loaded. The empty default lets the rings be drawn
 * at once, with undefined figures, so the card keeps its place from the start.
 */
function DayCard({ centre, day = {} }: { centre: Partial<AssignedEntry>; day: WorkerDashboard['dailyTracking'] }) {
  const { t } = useI18n();
  // Read from the chosen centre and not from the loaded day, so the badge is right away there. The
  // comparison is strict: only the number 1 reads "Yes".
  const isOpen = centre.awc_opened === 1;

  // The frame that the badge and the rings share: an icon, a label that takes the free width and a
  // figure at the end.
  const row = (icon: IconName, label: string, figure: ReactNode) => (
    <Line>
      <Icon name={icon} color={ORANGE} />
      <VeloraText style={styles.label}>{label}</VeloraText>
      {figure}
    </Line>
  );
  // Builds on `row` and puts a ring in the figure's place. The text from `outOf` stands inside the
  // ring and again in its spoken label, because the drawn share alone says nothing to a screen
  // reader.
  const ring = (icon: IconName, label: string, part: Figure, whole: Figure) => {
    // Kept in a variable since it sets both the length of the arc and its colour: exactly 100 is
    // green, and whatever else comes out is navy.
    const share = calculatePercentage(part, whole);
    return row(
      icon,
      label,
      <Ring size={46} thickness={3} share={share} color={share === 100 ? 'green' : NAVY} label={`${t(label)} ${outOf(part, whole)}`}>
        <CustomText style={styles.ringText}>{outOf(part, whole)}</CustomText>
      </Ring>,
    );
  };

  return (
    <Card title="Daily Tracking">
      {row(
        'door-open',
        'Awc Opened',
        <View style={styles.opened}>
          <VeloraText style={[styles.badge, { backgroundColor: isOpen ? GREEN : RED }]}>{isOpen ? 'Yes' : 'No'}</VeloraText>
          {isOpen && !!centre.awc_open_time && <CustomText style={TYPE.note}>{formatTime(centre.awc_open_time)}</CustomText>}
        </View>,
      )}
      {ring('account-check', 'Attendance Marked', day.Attendance?.present, day.Attendance?.total)}
      {ring('food-apple', 'Morning Snacks Given', day.MorningSnack?.Given, day.MorningSnack?.total)}
      {ring('puzzle', 'Activity Completed', day.Activity?.completed, day.Activity?.Total)}
      {ring('pot-steam', 'THR/HCM', day.THRHCM?.THR, day.THRHCM?.HCM)}
    </Card>
  );
}

/**
 * The keys must be the same as those of the loaded counts, for each line looks up its figures by
 * them. Their order here is the order on the screen.
 */
const CATEGORIES = {
  pregnant_woman: 'Pregnant Women',
  lactating_mother: 'Lactating Mother',
  children_6m_3y: 'Children (6 Mon - 3 Years)',
  children_3y_6y: 'Children (3 Years - 6 Years)',
  adolescent_girl: 'Adolescent girls',
};

/**
 * Two sums are always in view, and the lines by category unfold below them. They start folded, and
 * the choice is lost when the card is unmounted.
 */
function NutritionCard({ month, counts, waiting }: { month: ReactNode; counts?: NutritionCounts; waiting: Figure }) {
  const { t, lang } = useI18n();
  const today = useToday();
  const [showsCategories, setShowsCategories] = useState(false);
  // Adds up every entry of the counts, including a type that has no line in `CATEGORIES`. A
  // missing or unreadable number counts as 0, so '12', null and 3 give 15. With no counts at all
  // the sum is `UNKNOWN`, which keeps "not loaded" apart from a true 0.
  const sum = (what: 'given' | 'total') =>
    counts ? Object.values(counts).reduce((all, one) => all + (Number(one?.[what]) || 0), 0) : UNKNOWN;
  // Used twice, as the visible heading and as the label of the arrow button, which has no text of
  // its own.
  const requests = 'Pending Requests for THR/HCM Option Change';

  return (
    <Card title="Supplementary Nutrition" beside={month}>
      <CountLine label="Total Eligible Beneficiaries" value={sum('total')} />
      <CountLine label="Beneficiaries Provided SNP for At least 25 Days" value={sum('given')} />
      <View style={styles.unfold}>
        <IconButton
          icon={showsCategories ? 'chevron-up' : 'chevron-down'}
          label="Details"
          color={NAVY}
          onPress={() => setShowsCategories(!showsCategories)}
        />
      </View>
      {showsCategories &&
        Object.entries(CATEGORIES).map(([type, label]) => (
          <CountLine key={type} label={label} value={outOf(counts?.[type]?.given, counts?.[type]?.total)} />
        ))}
      <View style={styles.requests}>
        <Grow>
          <VeloraText style={TYPE.label}>{requests}</VeloraText>
          <CustomText style={TYPE.note}>{fillPlaces(t('As on {0}'), inLanguage(today, lang).format('DD MMMM YYYY'))}</CustomText>
        </Grow>
        <CustomText style={TYPE.figure}>{waiting}</CustomText>
        <IconButton icon="arrow-right" label={requests} color={ORANGE} onPress={() => appNavigation.navigate('SupplementaryNutrition')} />
      </View>
    </Card>
  );
}

/**
 * The label stretches and so pushes the value to the far edge, which keeps the values of lines
 * below one another in a column.
 */
const CountLine = ({ label, value }: { label: string; value: Figure }) => (
  <Line>
    <VeloraText style={styles.label}>{label}</VeloraText>
    <CustomText style={TYPE.title}>{value}</CustomText>
  </Line>
);

/**
 * The badge's box is at least 46 wide, the size of the rings, so the figures of the day line up.
 * `unseen` works by opacity because that leaves the content its room in the layout; taking it out
 * would let the cards below jump.
 */
const styles = StyleSheet.create({
  worker: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 20, paddingTop: 8 },
  white: { ...TYPE.label, color: COLOR.WHITE },
  label: { ...TYPE.text, flex: 1 },
  ringText: { ...TYPE.label, fontSize: 10 },
  opened: { minWidth: 46, alignItems: 'center', gap: 2 },
  badge: { ...TYPE.title, paddingHorizontal: 11, paddingVertical: 3, borderRadius: 11, fontSize: 12, color: '#EFE' },
  unseen: { opacity: 0 },
  belowTitle: { marginTop: -8 },
  unfold: { alignItems: 'center', marginVertical: -12 },
  requests: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, paddingEnd: 0, borderRadius: 8, backgroundColor: '#FFF3E9' },
});
