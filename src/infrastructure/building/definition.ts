import { choices, field, radio, REQUIRED, REQUIRED_NO_STOP, select } from '../../core/forms/build';
import type { FormField } from '../../core/forms/definition';
import { section, yesNo } from '../definitions';

const MUST = { validations: [REQUIRED_NO_STOP] };
const MUST_WITH_STOP = { validations: [REQUIRED] };

const form_fields: FormField[] = [
  section('basic_and_cost_details', 'Basic and cost details', [
    field('text', 'awc_code', 'AWC Code'),
    radio('building_ownership', 'Building Ownership', choices(['Rented', 'rented'], ['Owned', 'owned']), MUST),
    radio(
      'community_building',
      'Community Building',
      choices(['Schools', 'schools'], ['Panchayats', 'panchayats'], ['Open Spaces', 'open spaces'], ['Others', 'others']),
      MUST,
    ),
    select('category', 'Category', choices(['Urban', 'urban'], ['Rural', 'rural'], ['Tribal', 'tribal'])),
    field('float', 'rent', 'Rent'),
    yesNo('new_building_sanctioned', 'Whether new building sanctioned?'),
  ]),
  section('building_details', 'Building details', [
    select('building_type', 'Type of Building', choices(['Kucha', 'kucha'], ['Pukka', 'pukka'], ['Tiled', 'tiled'])),
    yesNo('site_availability', 'Availability of site', MUST),
    yesNo('site_handed_over_dept', 'Site handed over to dept', MUST),
  ]),
  section('building_facility_detail', 'Building facility details', [
    yesNo('store_room', 'Store room', MUST),
    yesNo('store_room_space', 'Store Room Space', MUST),
    yesNo('kitchen', 'Kitchen', MUST),
    yesNo('plants', 'Plants', MUST),
    yesNo('plants_space', 'Plants space', MUST),
    yesNo('painting_done', 'Balanehi painting done', MUST),
    yesNo('paint_required', 'Paint required', MUST),
    yesNo('drinking_water_connection', 'Drinking water connection', MUST),
    yesNo('water_filter_available', 'Water filter available', MUST),
    yesNo('motor_installed', 'Installed motor', MUST),
    yesNo('solar_facility', 'Solar facility', MUST),
    yesNo('playground', 'Play ground', MUST),
    yesNo('kitchen_garden', 'Kitchen garden', MUST),
    yesNo('solar_light', 'Solar light', MUST),
    yesNo('electric_light', 'Electric light', MUST),
    yesNo('solar_fan', 'Solar fan', MUST),
    yesNo('electric_fan', 'Electric fan', MUST),
    yesNo('compound', 'Compound', MUST),
    yesNo('balvatika', 'Balvatika', MUST),
    yesNo('plates', 'Plates', MUST),
    yesNo('glasses', 'Glasses', MUST),
    yesNo('utensils', 'Utensils', MUST),
    yesNo('mats', 'Mats', MUST),
    yesNo('tv', 'Tv', MUST),
    yesNo('ac', 'AC', MUST),
    yesNo('pressure_cooker', 'Pressure cooker', MUST),
    select('cooker_type', 'Cooker type', choices('5 ltr')),
    yesNo('weighing_scale', 'Weighing Scale for Mother And Child', MUST),
    yesNo('weighing_scale_functional', 'Weighing Scale Functional?'),
    yesNo('baby_weighing_scale', 'Weighing Scale for infant', MUST),
    yesNo('baby_weighing_scale_functional', 'Weighing Scale Functional?'),
    yesNo('gas_connection', 'Gas connection', MUST),
    select('no_of_cylinders', 'No of cylinders', choices('1', '2', '3', '4', '5')),
    yesNo('toilet', 'Toilet', MUST),
    select(
      'type_of_toilet',
      'Type of toilet at Anganwadi Centre',
      choices('Pit Type', 'only Urinal', 'flush system', 'other', 'child friendly'),
      MUST_WITH_STOP,
    ),
    yesNo('water_facility_in_Toilets', 'Water facility in toilets', MUST_WITH_STOP),
    yesNo('new_toilet_sanctioned', 'Whether new toilet construction sanctioned?', MUST),
    yesNo('water_connection', 'Water connection', MUST),
    yesNo('infantometer', 'Infantometer', MUST),
    yesNo('infantometer_functional', 'Infantometer Functional?'),
    yesNo('stadiometer', 'Stadiometer', MUST),
    yesNo('stadiometer_functional', 'Stadiometer Functional?'),
  ]),
  section('building_repair_details', 'Building repair details', [
    yesNo('building_already_repaired', 'Whether building already repaired?', MUST),
    yesNo('whitewash_required', 'Whether building needs whitewash?', MUST),
    yesNo('future_repair_required', 'Whether building needs repair in future?', MUST),
  ]),
  section('building_upgradation_details', 'Building upgradation details', [
    yesNo('building_upgraded', 'Whether building already upgraded?', MUST),
    yesNo('future_upgrade_required', 'Whether building needs upgradation in future?', MUST),
  ]),
];

export const awcDetailForm = { heading: 'Anganwadi Center Details', form_fields };
