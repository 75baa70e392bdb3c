import type { FormField } from '../../core/forms/definition';
import { section, yesNo } from '../definitions';

/** The names are the server's, misspelt ones included. */
const form_fields: FormField[] = [
  section('general_info_hygiene_safety', 'Hygiene and Safety', [
    yesNo('awc_cleaned_everyday', 'Anganwadi centre premises cleaned everyday'),
    yesNo('kitchen_kept_cleaned', 'Kitchen kept clean'),
    yesNo('toilet_kept_cleaned', 'Toilet kept clean and washed everyday'),
    yesNo('storage_area_kept_cleaned', 'Storage area kept clean and free from rodents and pests'),
    yesNo('storage_ingredients', 'Storage of ingredients as per guidelines of the state'),
    yesNo('storage_thr_as_per_guideline', 'Storage of THR as per guidelines of the state'),
    yesNo('pesticides_kept_separately', 'Disinfectants, pesticides stored separately and labeled'),
    yesNo('fuel_charkol_kept_separately', 'Fuel like kerosene, charcoal stored separately'),
    yesNo('portable_water_available', 'Portable water available on the premises'),
  ]),
  section('info_on_food_safety_and_handling', 'Food Safety and Handling', [
    yesNo('cooking_area_clean', 'Cooking area clean'),
    yesNo('utensil_clean', 'Utensils and equipment clean'),
    section('locally_purchased_ingredients', 'Locally purchased ingredients of standard quality as per guidelines', [
      yesNo('oil_as_per_guideline', 'Oil'),
      yesNo('iodized_salt_as_per_guideline', 'Iodized Salt / Double Fortified salt'),
      yesNo('condiments_as_per_guideline', 'Condiments'),
      yesNo('fresh_vegitables_as_per_guideline', 'Fresh Vegetables'),
      yesNo('pulses_as_per_guideline', 'Pulses'),
      yesNo('sugar_as_per_guideline', 'Sugar  / Jaggery'),
    ]),
    yesNo('personal_hygiene_maintained', 'Personal Hygiene maintained'),
    yesNo('personal_behaviour_maintained', 'Proper personal behaviour'),
    yesNo('hand_washing_followed', 'Hand washing practice followed'),
    yesNo('food_served_cleaned', 'Food served in clean plates and bowls'),
    yesNo('extra_food_disposed', 'Extra food, wastes disposed properly and safely'),
    yesNo('center_cleaned_after_work', "Centre cleaned after day's work"),
  ]),
  section('info_on_food_handling_and_safety', 'Food Safety and Handling-THR', [
    yesNo('quality_food_aww', 'Quality of food received by AWW as per guidelines'),
    yesNo('packaging_intact', 'Packaging intact at distribution'),
    yesNo('labeling_as_per_guideline', 'Labeling as per state guideline'),
  ]),
  section('records_and_registers', 'Records and Registers', [
    yesNo('stock_ecord_maintained', 'Stock records maintained'),
    yesNo('balance_between_required_cooked_meal', 'Delivery of hot cooked meal meeting with government requirements per beneficiary'),
    section('detail_ingredients_maintained', 'Detail on quality of ingredients maintained', [
      yesNo('locally_purchased', 'Locally purchased'),
      yesNo('received_FCI', 'Received from FCI'),
      yesNo('received_from_processing_unit', 'Received from processing unit'),
    ]),
    yesNo('detail_of_cleaning_agent', '"The AWC" has details of purchase of cleaning agents, soap etc'),
    yesNo('detail_of_purchase_of_pesticides', '"The AWC" has details of purchase of disinfectants, pesticides etc'),
  ]),
];

export const monitoringChecklistForm = { heading: 'Monitoring Checklist', form_fields };
