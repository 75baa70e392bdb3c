import { expect, type Page } from '@playwright/test';
import { button, press, pressBack, shown, tab } from './screen';

// Reading what dashboards and report count, to compare one reading with another.

export type Figures = Record<string, number>;

/** The figures that differ, and by how much. */
export const changes = (before: Figures, after: Figures): Figures =>
  Object.fromEntries(Object.keys(after).flatMap(label => (after[label] === before[label] ? [] : [[label, after[label] - before[label]]])));

/** A count follows its label, sometimes after a percentage. */
async function figuresAfter(page: Page, place: string, labels: string[]): Promise<Figures> {
  const figures: Figures = {};
  for (const label of labels) {
    const line = new RegExp(`^${label.replace(/[()/]/g, '\\$&')}\\W*?(?:[\\d.]+%)?(\\d+)$`);
    figures[`${place}: ${label}`] = Number(line.exec((await shown(page, line).first().textContent())!)![1]);
  }
  return figures;
}

const OF_CENTRE = ['Visit Completed', 'SAM Children', 'Underweight Children'];
const OF_PROJECT = {
  'Growth Monitoring': ['Total Active Children (0-6 years)', 'Measured', 'SAM (Children 0–5 years)', 'Severely Underweight'],
  'Supplementary Nutrition': ['Total Beneficiaries', 'At least 15 days', 'At least 21 days'],
  'Gestational Weight Gain': ['Total Pregnant Woman', 'ANC 1 Completed', 'ANC Completed', 'Anaemic as per Latest ANC'],
};

/** From the supervisor's list of centres, and back. */
export async function readCentre(page: Page, centre: RegExp): Promise<Figures> {
  await button(page, centre).click();
  const figures = await figuresAfter(page, 'Centre', OF_CENTRE);
  await pressBack(page);
  return figures;
}

/** From a project officer's menu, and back. */
export async function readProject(page: Page): Promise<Figures> {
  const figures: Figures = {};
  await press(page, 'Common Dashboard');
  for (const [name, labels] of Object.entries(OF_PROJECT)) {
    await tab(page, name).click();
    Object.assign(figures, await figuresAfter(page, 'Project', labels));
  }
  await press(page, 'Back');
  return figures;
}

const CARDS = [
  'Beneficiaries',
  'Supplementary Nutrition',
  'Pre School Education',
  'Home Visits',
  'Growth Monitoring',
  'Nutritional Supplements',
];

/** Every figure on the open monthly report. Here a count stands above its label. */
export async function readReport(page: Page): Promise<Figures> {
  const figures: Figures = {};
  for (const name of CARDS) {
    const card = page.getByRole('group', { name, exact: true });
    await expect(card).toContainText(/[1-9]\d*[A-Z]/);
    for (const [, count, label] of (await card.innerText()).matchAll(/^(\d+)\n+(.+)$/gm)) figures[`${name}: ${label}`] = Number(count);
  }
  return figures;
}
