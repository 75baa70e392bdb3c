import { dbase } from './mainDatabase';

/**
 * The stored form definition of a screen. The first one given is stored and stays until the sign-out, whatever is
 * given later.
 */
export const formsBeneficiary = <Definition>(definition: Definition, screen: string): Promise<Definition> =>
  dbase.transaction(async statements => {
    const [stored] = await statements.all<{ data: string }>(
      'SELECT data FROM forms_beneficiary WHERE type = ? ORDER BY id LIMIT 1',
      [screen],
    );
    if (stored) return JSON.parse(stored.data);
    await statements.run('INSERT INTO forms_beneficiary (type, data) VALUES (?, ?)', [screen, JSON.stringify(definition)]);
    return definition;
  });
