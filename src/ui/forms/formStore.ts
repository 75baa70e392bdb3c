import { createFormControl, type FieldErrors } from 'react-hook-form';
import type { FormField, FormValues } from '../../core/forms/definition';
import { translate } from '../../core/i18n';
import { sharedValue } from '../../core/store/sharedValue';
import { showError } from '../../core/toast';
import type { FormSetup } from './setup';
import { changedValues, changesOf, faultsOfForm, refusalOf, startValuesOf, withWireDates } from './values';

export interface FormState {
  values: FormValues;
  /** The messages that may show: those of touched fields, and all after a submit. */
  errorOf: (field: FormField) => string | undefined;
  /** Whether any value differs from its start. */
  isChanged: boolean;
}

/** The state of one form and what can be done with it, apart from any drawing. */
export function createFormStore(firstSetup: FormSetup) {
  let setup = firstSetup;
  let start = startValuesOf(setup);

  const form = createFormControl<FormValues>({
    defaultValues: start,
    shouldFocusError: false,
    resolver: values => {
      const faults = Object.entries(faultsOfForm(setup, values, translate));
      if (faults.length === 0) return { values, errors: {} };
      const errors = Object.fromEntries(faults.map(([name, message]) => [name, { type: 'rules', message }]));
      return { values: {}, errors: errors as FieldErrors };
    },
  });

  /** What the back end found wrong stands in place of the form's own faults until the next change. */
  const refusals = sharedValue<Partial<Record<string, string>> | null>(null);
  const wasSubmitted = sharedValue(false);

  let state: FormState | undefined;
  const listeners = new Set<() => void>();
  let isChanging = false;
  const announce = () => {
    state = undefined;
    if (!isChanging) listeners.forEach(listener => listener());
  };
  form.subscribe({ formState: { values: true, touchedFields: true }, callback: announce });
  [refusals, wasSubmitted].forEach(flag => flag.subscribe(announce));

  // A group of boxes is never left, so nothing would touch it.
  const mayShowFault = ({ name, type }: FormField): boolean =>
    !!name && (wasSubmitted.get() || type === 'checkbox' || form.getFieldState(name).isTouched);

  function getState(): FormState {
    if (state) return state;
    const values = form.getValues();
    // A rule may look at any field, so every change checks anew all fields whose fault would show.
    let faults = refusals.get();
    const errorOf = (field: FormField) =>
      faults || mayShowFault(field) ? (faults ??= faultsOfForm(setup, values, translate, mayShowFault))[field.name ?? ''] : undefined;
    state = { values, errorOf, isChanged: Object.keys(changedValues(values, start)).length > 0 };
    return state;
  }

  /** Every field works out its look when it hears of a change, so it hears once. */
  function set(changes: FormValues): void {
    isChanging = true;
    Object.entries(changes).forEach(([name, value]) => form.setValue(name, value));
    isChanging = false;
    refusals.set(null);
  }

  const tried: FormValues[] = [];

  /** Checks the values and hands them to `onSubmit`, whose answer it gives; false when they didn't get that far. */
  async function handOver(): Promise<unknown> {
    refusals.set(null);
    wasSubmitted.set(true);
    let outcome: unknown = false;
    await form.handleSubmit(async values => {
      const refusal = refusalOf(setup.checks, values);
      if (refusal) return showError(refusal);
      const seen = [start, ...tried].map(held => withWireDates(setup.fields, held));
      tried.push(values);
      outcome = await setup.onSubmit(withWireDates(setup.fields, values), seen);
    })();
    return outcome;
  }

  return {
    getState,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },

    /** Takes the screen's latest fields, rules and start values, and checks again. */
    follow(latest: FormSetup): void {
      setup = latest;
      const latestStart = startValuesOf(latest);
      if (JSON.stringify(latestStart) !== JSON.stringify(start)) {
        const entries = changedValues(form.getValues(), start);
        start = latestStart;
        form.reset({ ...start, ...entries }, { keepTouched: true });
      }
      announce();
    },

    change: (field: FormField, value: unknown, name = field.name ?? '') => set(changesOf(field, setup, form.getValues(), name, value)),
    touch: ({ name = '' }: FormField) => form.setValue(name, form.getValues(name), { shouldTouch: true }),

    /** Sets values from outside, past filters and `alsoSets`. */
    set,
    handOver,
    /** Shows the back end's messages under the fields that they name. */
    refuse: refusals.set,
    /** Back to the start values, untouched. */
    reset(): void {
      form.reset(start);
      wasSubmitted.set(false);
      set({});
    },
  };
}

export type FormStore = ReturnType<typeof createFormStore>;
