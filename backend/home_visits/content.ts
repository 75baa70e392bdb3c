import builtInContent from '../../src/home_visits/builtInContent.json';
import { TREES, type Question } from './questions';

const STAGES: Record<string, unknown>[] = Object.values(builtInContent[0]);

/** Two gaps that the real service has too: a stage without videos, and a video that hasn't been linked yet. */
const WITHOUT_VIDEOS = 7;
const UNLINKED = { visitNumber: 2, place: 1 };

/** The remark, tasks, videos and questions of the visits with that number. */
export function contentOf(visitNumber: number) {
  const stage = STAGES[visitNumber - 1];
  if (!stage) return undefined;

  const videos = (stage.Video_URL as { caption: string; link: string }[]).map(({ caption, link }, place) =>
    visitNumber === UNLINKED.visitNumber && place === UNLINKED.place
      ? { caption }
      : { caption, links: { en: link, hi: link.replace(/en$/, 'hi') } },
  );
  const counselling = Object.entries(stage).flatMap(([key, text]) => (/^(Note\d|Video_)/.test(key) ? [] : [text]));
  const hasVideos = visitNumber !== WITHOUT_VIDEOS;
  const tasks = hasVideos ? [stage[`Video_note${visitNumber}`], ...counselling] : counselling;
  return {
    remarks: stage[`Note${visitNumber}`],
    instructions: tasks.map((title, place) => ({ id: place + 1, title })),
    videos: hasVideos ? videos : [],
    questions: TREES[visitNumber - 1],
  };
}

/** The required questions of the top level that were asked and have no answer. */
export const unansweredIn = (visitNumber: number, answers: Record<string, unknown>): Question[] =>
  TREES[visitNumber - 1].filter(({ question_id, validations, show_if }) => {
    const wasAsked = !show_if || answers[show_if.question_id] === show_if.equals;
    return wasAsked && validations?.required && String(answers[question_id] ?? '') === '';
  });
