import { chargesOf, placeOf } from './charges';

test('charges are read under names without their number, primary ones first, and keep the role they belong to', () => {
  const rows = [
    { role_name_1: 'SECTOR_ADDITIONAL_1', sector_name_1: 'Mohanlalganj' },
    { role_name: 'STORE_KEEPER' },
    { role_name: 'AWW', sector_id: '23601001001' },
  ];
  expect(chargesOf(rows, ['AWW', 'SECTOR_ADDITIONAL_1'])).toEqual([
    { role_name: 'STORE_KEEPER' },
    { role_name: 'AWW', sector_id: '23601001001', text: 'AWW', subText: 'Anganwadi worker' },
    { role_name: 'SECTOR_ADDITIONAL_1', sector_name: 'Mohanlalganj', text: 'SECTOR_ADDITIONAL_1', subText: ' Mukhya Sevika ' },
  ]);
});

test.each([
  [{ subText: 'CDPO', project_name: 'Rau', district_name: 'Indore' }, ['Project:', 'Rau']],
  [{ subText: ' CDPO ', project_name: '', district_name: 'Indore' }, ['District:', 'Indore']],
  [{ subText: 'Anganwadi worker', sector_id: 7 }, ['AWC:', '7']],
  [{ subText: 'State level user', sector_name: 'Rau' }, undefined],
  [{ sector_name: 'Rau' }, undefined],
])('%j lies at %j', (charge, place) => expect(placeOf(charge)).toEqual(place));
