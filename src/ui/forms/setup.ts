import type { ReactNode } from 'react';
import type { KeyboardTypeOptions } from 'react-native';
import type { DateBound } from '../../core/forms/dateBounds';
import type { FieldOption, FormField, FormValues } from '../../core/forms/definition';
import type { AbhaCheck } from '../fields';
import type { SubmitOptions } from '../hooks';

/** Classic is white and red; guided is the pale blue of the guided registration. */
export type FormLook = 'classic' | 'guided';

/** The same always, or worked out from the form's values. Where it is undefined the definition decides. */
export type Rule<Answer> = Answer | ((values: FormValues) => Answer | undefined);

/** What some widgets can do beyond their field's type. */
interface WidgetProps {
  maxLength?: number;
  keyboardType?: KeyboardTypeOptions;
  placeholder?: string;
  /** The widget's own help: about the UDID on a text, about the school on a radio. */
  tooltip?: boolean;
  keyType?: string;
  icon?: AbhaCheck;
  render_type?: string | null;
  /** What a group of switches asks, translated, before another one is chosen. */
  question?: string;
}

/** All that decides how a field is drawn. Plain data, so that two states are cheap to compare. */
export interface FieldState {
  isLocked: boolean;
  star: boolean;
  label: string;
  help: string;
  /** The value as it is shown. */
  text: string;
  options: FieldOption[];
  earliest?: DateBound;
  latest?: DateBound;
  props: WidgetProps;
  /** Only once the field is touched. */
  error?: string;
}

/** What draws a field is handed this. */
export interface FieldView extends FieldState {
  field: FormField;
  look: FormLook;
  /** Takes a change through the field's filter. A checkbox names the option's key. */
  change: (value: unknown, name?: string) => void;
  /** From now on the field's error shows. */
  touch: () => void;
}

type OwnView = (view: FieldView & { values: FormValues }) => ReactNode;

export interface FieldRules {
  /** What isn't shown isn't checked, and keeps its value. */
  shown?: Rule<boolean>;
  locked?: Rule<boolean>;
  star?: Rule<boolean>;
  label?: Rule<string>;
  help?: Rule<string>;
  /** Shown in place of the value, which stays as it is: a mask. */
  text?: Rule<string>;
  options?: Rule<FieldOption[]>;
  /** Where the calendar begins: a distance back from today, or the first day itself as "DD/MM/YYYY". */
  earliest?: Rule<DateBound | string>;
  latest?: Rule<DateBound | string>;
  props?: Rule<WidgetProps>;
  /** What is kept of a keystroke or a choice; undefined drops the change. */
  filter?: (text: string, values: FormValues) => string | undefined;
  /** What else changes with the value under `name`. It isn't asked when that value stays the same. */
  alsoSets?: (value: string, before: FormValues, name: string) => FormValues | undefined;
  /** Asked before the value under `name` changes, which for a checkbox is one option's. False keeps it as it is. */
  mayChange?: (name: string) => boolean;
  /** A line below the field. */
  below?: OwnView;
  /** Drawn in the field's place. */
  widget?: OwnView;
}

export type FormRules = Record<string, FieldRules | undefined>;

/** Refuses a submit with `text` while `when` holds for the values as they are on screen. */
export interface SubmitCheck {
  when: (values: FormValues) => boolean;
  text: string;
}

/** The entries may say whose record it is. */
export type FormSetup = SubmitOptions<unknown, [values: FormValues]> & {
  fields: FormField[];
  /** A field without one starts empty; a value without a field travels along. Late ones leave the entries alone. */
  start?: FormValues;
  look?: FormLook;
  /** By the name of the field. */
  rules?: FormRules;
  /** By the type of the field; a rule by name goes before. */
  typeRules?: FormRules;
  /** The first that holds is the "Error" toast. */
  checks?: SubmitCheck[];
  /** For a correction: what can't be changed goes back as it came, unchecked. */
  trustsLocked?: boolean;
  /** Nothing in it can be lost: its sheet is closed, or says that it is saved. */
  isAtRest?: boolean;
  /**
   * Gets valid values, date fields as "YYYY-MM-DD". It has failed when it gives false, or rejects (the "Error" toast).
   * `seen` are the values at the start and those of each earlier try, which may have arrived although its answer was lost.
   */
  onSubmit: (values: FormValues, seen: FormValues[]) => unknown;
};
