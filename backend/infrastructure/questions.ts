/**
 * Holds the field names of two forms, written as blocks of text and split at white space into
 * lists. The trim keeps empty names from appearing at either end. The spelling of each name is the
 * key under which the app sends its answer, so correcting one here would make the answer go
 * unrecognised.
 */
const names = (text: string) => text.trim().split(/\s+/);

/** What a centre must tell about its building. */
export const REQUIRED_ANSWERS = names(`
  building_ownership community_building site_availability site_handed_over_dept store_room store_room_space kitchen
  plants plants_space painting_done paint_required drinking_water_connection water_filter_available motor_installed
  solar_facility playground kitchen_garden solar_light electric_light solar_fan electric_fan compound balvatika plates
  glasses utensils mats tv ac pressure_cooker weighing_scale baby_weighing_scale gas_connection toilet type_of_toilet
  water_facility_in_Toilets new_toilet_sanctioned water_connection infantometer stadiometer building_already_repaired
  whitewash_required future_repair_required building_upgraded future_upgrade_required
`);

/**
 * Answers to these are 1 or 0, and a checklist may be saved with only some of them. The order
 * matters only to the sample checklists, whose answers depend on each name's place.
 */
export const CHECKLIST_QUESTIONS = names(`
  awc_cleaned_everyday kitchen_kept_cleaned toilet_kept_cleaned storage_area_kept_cleaned storage_ingredients
  storage_thr_as_per_guideline pesticides_kept_separately fuel_charkol_kept_separately portable_water_available
  cooking_area_clean utensil_clean oil_as_per_guideline iodized_salt_as_per_guideline condiments_as_per_guideline
  fresh_vegitables_as_per_guideline pulses_as_per_guideline sugar_as_per_guideline personal_hygiene_maintained
  personal_behaviour_maintained hand_washing_followed food_served_cleaned extra_food_disposed center_cleaned_after_work
  quality_food_aww packaging_intact labeling_as_per_guideline stock_ecord_maintained
  balance_between_required_cooked_meal locally_purchased received_FCI received_from_processing_unit
  detail_of_cleaning_agent detail_of_purchase_of_pesticides
`);
