import type { FormField } from '../../core/forms/definition';
import { sharedValue } from '../../core/store/sharedValue';

/** The sections of the server's event form, fetched when a message announces an event. */
export const formEventfield = sharedValue<{ form_fields?: FormField[] }[]>([]);
