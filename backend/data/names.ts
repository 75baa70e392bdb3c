/** A name, and the same in the local script. */
export type Name = readonly [english: string, hindi: string];

/**
 * Joins part to part with a space, so neither script mixes with the other: Rekha and DEVI give
 * "Rekha Devi" and "रेखा देवी".
 */
const both = (first: Name, last: Name): Name => [`${first[0]} ${last[0]}`, `${first[1]} ${last[1]}`];

const DEVI: Name = ['Devi', 'देवी'];

/**
 * An entry's place decides who bears the name, so adding, removing or moving one renames
 * households. The lengths 7, 25 and 13 of the family names, women and men have no common divisor,
 * so the same pair of parents returns only after 2275 houses.
 */
const FAMILY_NAMES: Name[] = [
  ['Yadav', 'यादव'],
  ['Maurya', 'मौर्य'],
  ['Verma', 'वर्मा'],
  ['Nishad', 'निषाद'],
  ['Prajapati', 'प्रजापति'],
  ['Kushwaha', 'कुशवाहा'],
  ['Pasi', 'पासी'],
];

const WOMEN: Name[] = [
  ['Savitri', 'सावित्री'],
  ['Rekha', 'रेखा'],
  ['Phoolmati', 'फूलमती'],
  ['Anju', 'अंजू'],
  ['Sushila', 'सुशीला'],
  ['Kiran', 'किरन'],
  ['Geeta', 'गीता'],
  ['Poonam', 'पूनम'],
  ['Lakshmi', 'लक्ष्मी'],
  ['Munni', 'मुन्नी'],
  ['Sarita', 'सरिता'],
  ['Radha', 'राधा'],
  ['Shanti', 'शांति'],
  ['Neelam', 'नीलम'],
  ['Usha', 'ऊषा'],
  ['Manju', 'मंजू'],
  ['Kalawati', 'कलावती'],
  ['Sangeeta', 'संगीता'],
  ['Urmila', 'उर्मिला'],
  ['Vimla', 'विमला'],
  ['Asha', 'आशा'],
  ['Durga', 'दुर्गा'],
  ['Parvati', 'पार्वती'],
  ['Ranjana', 'रंजना'],
  ['Seema', 'सीमा'],
];

const MEN: Name[] = [
  ['Ramesh', 'रमेश'],
  ['Suresh', 'सुरेश'],
  ['Dinesh', 'दिनेश'],
  ['Rajkumar', 'राजकुमार'],
  ['Santosh', 'संतोष'],
  ['Mukesh', 'मुकेश'],
  ['Ashok', 'अशोक'],
  ['Vinod', 'विनोद'],
  ['Shivkumar', 'शिवकुमार'],
  ['Ramavtar', 'रामअवतार'],
  ['Brijesh', 'बृजेश'],
  ['Manoj', 'मनोज'],
  ['Harishankar', 'हरिशंकर'],
];

const GIRLS: Name[] = [
  ['Ananya', 'अनन्या'],
  ['Khushi', 'खुशी'],
  ['Priya', 'प्रिया'],
  ['Nandini', 'नंदिनी'],
  ['Pari', 'परी'],
  ['Roshni', 'रोशनी'],
  ['Kajal', 'काजल'],
  ['Shivani', 'शिवानी'],
  ['Muskan', 'मुस्कान'],
  ['Anshika', 'अंशिका'],
  ['Komal', 'कोमल'],
  ['Jyoti', 'ज्योति'],
  ['Gudiya', 'गुड़िया'],
];

const BOYS: Name[] = [
  ['Aarav', 'आरव'],
  ['Rohan', 'रोहन'],
  ['Krishna', 'कृष्णा'],
  ['Ayush', 'आयुष'],
  ['Golu', 'गोलू'],
  ['Arjun', 'अर्जुन'],
  ['Shivansh', 'शिवांश'],
  ['Vivek', 'विवेक'],
  ['Anmol', 'अनमोल'],
  ['Sonu', 'सोनू'],
  ['Kartik', 'कार्तिक'],
];

/**
 * Wraps round at the end of a list, so whole numbers from 0 up always find a name; -1 would give
 * undefined.
 */
const at = (names: Name[], index: number) => names[index % names.length];

/** The parents of a household; a house number always gives the same ones. */
export function household(house: number) {
  // House 30: 30 % 7 = 2 is Verma, 30 % 25 = 5 and 30 % 13 = 4 make the parents Kiran Devi and
  // Santosh Verma.
  const familyName = at(FAMILY_NAMES, house);
  return { familyName, mother: both(at(WOMEN, house), DEVI), father: both(at(MEN, house), familyName) };
}

/**
 * Index 14 is Khushi among the 13 girls, but Ayush among the 11 boys.
 */
export const childName = (index: number, gender: 'F' | 'M', familyName: Name): Name =>
  both(at(gender === 'F' ? GIRLS : BOYS, index), familyName);
