import { dbase } from './mainDatabase';

/** Whether the worker's first login of that day ("YYYY-MM-DD") still has to be reported. */
export const owesLoginReport = async (date: string, mobileNumber: number): Promise<boolean> =>
  dbase.transaction(async statements => {
    const reported = await statements.all('SELECT 1 FROM vl_last_login_flag WHERE date = ? AND mobile_number = ?', [
      date,
      String(mobileNumber),
    ]);
    return reported.length === 0;
  });

/** Notes that the back end has accepted the day's report. */
export const noteLoginReport = async (date: string, mobileNumber: number): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run("INSERT INTO vl_last_login_flag (data, date, mobile_number) VALUES ('success', ?, ?)", [
      date,
      String(mobileNumber),
    ]);
  });
