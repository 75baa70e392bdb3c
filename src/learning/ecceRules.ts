import type { EcceActivityList } from './ecceSlice';

const ENOUGH = 2;

const IN_HINDI = ['hi', 'ur', 'bn', 'doi', 'gu', 'ks', 'mai', 'mr', 'or', 'pa-in', 'sa', 'sat', 'sd'];

/** The learning material comes in two languages. */
export const getEccsLanguage = (lang = 'en'): 'en' | 'hi' => (IN_HINDI.includes(lang) ? 'hi' : 'en');

const videosOf = ({ activities }: Partial<EcceActivityList>) => activities?.filter(one => one.act_video_path) ?? [];

export const hasEnoughVideos = (list: Partial<EcceActivityList>): boolean => videosOf(list).length >= ENOUGH;

/** A day's learning is complete with two videos done; where there aren't two, with any two activities. */
export function isLearningComplete(list: Partial<EcceActivityList>, completedToday: number): boolean {
  const completed = hasEnoughVideos(list) ? videosOf(list).filter(one => Number(one.act_is_completed) === 1).length : completedToday;
  return completed >= ENOUGH;
}
