import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../core/navigation';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { refreshVisitCount } from '../visits';
import { loadQuestionSet, stageTitleOf } from './questionSet';
import { VideoCarousel } from './VideoCarousel';
import { VisitFrame } from './VisitFrame';

/** What to do and show at one due visit. */
export function HomeVisitTasks({ navigation, route }: ScreenProps<'HomeVisitTasks'>) {
  const { item, comeFromAwwHome } = route.params;
  const { data, isBusy } = useLoad(async () => item && loadQuestionSet(item.visit_number), {
    key: item?.visit_number,
    enabled: !!item,
    onFault: showError,
  });
  useEffect(() => refreshVisitCount('completed'), []);

  const questions = data ?? {};
  const tasks = questions.instructions ?? [];
  const indicatorName = stageTitleOf(item?.hv_identifier);
  const next = () => item && navigation.navigate('HomeVisitQuestionnaire', { item, questions, indicatorName, comeFromAwwHome });

  return (
    <VisitFrame
      name={item?.beneficiary_name}
      stageTitle={indicatorName}
      remarks={questions.remarks}
      isBusy={isBusy}
      button="NEXT"
      isDisabled={!data}
      onPress={next}
    >
      <View style={styles.note}>
        <Icon name="information-outline" size={20} color={COLOR.LIGHT_BLUE} />
        <VeloraText style={styles.noteText}>You must complete the following activities/tasks as part of this home visit.</VeloraText>
      </View>
      {tasks.map(({ id, title }, place) => (
        <View key={place} style={styles.task}>
          <View style={styles.timeline}>
            <View style={styles.number}>
              <VeloraText style={styles.numberText}>{id}</VeloraText>
            </View>
            {(place === 0 || place < tasks.length - 1) && <View style={styles.line} />}
          </View>
          <View style={styles.taskContent}>
            <VeloraText style={LOOK.text}>{title}</VeloraText>
            {place === 0 && !!questions.videos?.length && (
              <View style={styles.videos}>
                <VideoCarousel videos={questions.videos} />
              </View>
            )}
          </View>
        </View>
      ))}
    </VisitFrame>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 8, marginBottom: 16 },
  noteText: { ...LOOK.note, flex: 1 },
  task: { flexDirection: 'row', gap: 12 },
  timeline: { alignItems: 'center' },
  number: { ...LOOK.disc(32), borderRadius: 8, borderWidth: 1, borderColor: COLOR.ROMAN_APPROX },
  numberText: { ...LOOK.label, color: COLOR.ROMAN_APPROX },
  line: { flex: 1, width: 1, backgroundColor: COLOR.SILVER_APPROX },
  taskContent: { flex: 1, minWidth: 0, paddingTop: 5, paddingBottom: 22 },
  // Up to the window's edge, so that a whole card fits on a small phone.
  videos: { marginEnd: -16 },
});
