import { useState } from 'react';

/** When the form was opened: of what has been saved since, the worker may not know. */
export const useOpenedAt = (): number => useState(() => Date.now())[0];
