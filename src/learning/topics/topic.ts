import { sharedValue } from '../../core/store/sharedValue';

export interface HelpTextBlock {
  heading?: string;
  beneficiary_type?: string;
  data?: { heading?: string; paragraph?: string; text?: string[] }[];
}

export interface IntroductionTopic {
  label?: string;
  content_type?: 'json' | 'link' | 'img' | 'html' | 'pdf';
  /** Of a "json" topic. */
  data?: HelpTextBlock[];
  /** An address, or for "html" the text itself. */
  link?: string;
}

/** Fetched when the message that leads to the introduction is opened. */
export const formIntroductionField = sharedValue<IntroductionTopic[]>([]);
