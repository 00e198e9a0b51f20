import type {
  Practitioner,
  SchedulerControls,
  ServiceFacility,
  Speciality,
  Weekday,
} from '../../src/records/content.ts';
import { named } from './texts.ts';

const SPECIALITIES = {
  S1: ['Cardiology', 'أمراض القلب', '1'],
  S2: ['Paediatrics', 'طب الأطفال', '2'],
  S3: ['Dermatology', 'الأمراض الجلدية', '3'],
  S4: ['Bones and joints', 'العظام والمفاصل', '4'],
  S5: ['Eye care', 'طب العيون', '5'],
  S6: ['Women’s health', 'صحة المرأة', '8'],
  S7: ['Family medicine', 'طب الأسرة', '0'],
} as const;

type SpecialityId = keyof typeof SPECIALITIES;

const EVERY_DAY = 'mon tue wed thu fri sat sun';

const speciality = (specialityId: SpecialityId): Speciality => {
  const [en, ar, icon] = SPECIALITIES[specialityId];
  return { specialityId, specialityName: named(en, ar), icon };
};

const free = {
  directBooking: 'true',
  payableOnline: 'false',
  practChargesLoc: 'false',
  locationCharges: [],
  charge: '',
};

/** Each way in which a doctor can be booked and paid. */
const booking = {
  free,
  byRequest: { ...free, directBooking: 'false' },
  fee: (charge: string) => ({ ...free, payableOnline: 'true', charge }),
  feePerClinic: (fees: Record<string, string>) => ({
    ...free,
    payableOnline: 'true',
    practChargesLoc: 'true',
    locationCharges: Object.entries(fees).map(([locationCode, charges]) => ({ locationCode, charges })),
  }),
};

interface Doctor {
  name: [en: string, ar: string];
  title?: [en: string, ar: string];
  speciality: SpecialityId;
  days?: string;
  booking: Omit<SchedulerControls, 'daysAvailable' | 'bookingRequestEmail'>;
  portrait?: boolean;
}

function doctor(
  number: number,
  { name, title, speciality, days = EVERY_DAY, booking, portrait }: Doctor,
): Practitioner {
  const working = days.split(' ');
  return {
    resourceId: `R${number}`,
    personId: `P${number}`,
    resourceName: named(...name),
    additionalInfo: { info: title ? named(...title) : [] },
    specialityId: speciality,
    specialityDesc: SPECIALITIES[speciality][0],
    resourceAvatarURL: portrait ? `{{BASE}}img/doctor-${number}.svg` : '',
    schedulerControls: {
      daysAvailable: Object.fromEntries(
        (EVERY_DAY.split(' ') as Weekday[]).map((day) => [day, String(working.includes(day))]),
      ),
      bookingRequestEmail: `doctor${number}@example.test`,
      ...booking,
    },
  };
}

export const facilityServices: { facilities: ServiceFacility[] } = {
  facilities: [
    {
      facilityId: 'F1',
      practitioners: [
        doctor(101, {
          name: ['Dr. Anna Berg', 'د. آنا بيرغ'],
          title: ['Consultant cardiologist', 'استشارية أمراض القلب'],
          speciality: 'S1',
          booking: booking.free,
        }),
        doctor(102, {
          name: ['Dr. Omar Haddad', 'د. عمر حداد'],
          title: ['Cardiologist', 'أخصائي أمراض القلب'],
          speciality: 'S1',
          booking: booking.byRequest,
          portrait: true,
        }),
        doctor(103, {
          name: ['Dr. Mei Lin', 'د. مي لين'],
          speciality: 'S2',
          booking: booking.feePerClinic({ C1: '300', C2: '450' }),
        }),
        doctor(106, {
          name: ['Dr. Yusuf Darwish', 'د. يوسف درويش'],
          title: ['Consultant orthopaedic surgeon', 'استشاري جراحة العظام'],
          speciality: 'S4',
          days: 'sun mon wed thu',
          booking: booking.fee('400'),
          portrait: true,
        }),
        doctor(107, {
          name: ['Dr. Elena Rossi', 'د. إيلينا روسي'],
          title: ['Sports and joint specialist', 'أخصائية إصابات الرياضة والمفاصل'],
          speciality: 'S4',
          days: 'tue thu',
          booking: booking.free,
          portrait: true,
        }),
        doctor(108, {
          name: ['Dr. Hana Aziz', 'د. هناء عزيز'],
          title: ['Consultant obstetrician', 'استشارية أمراض النساء والولادة'],
          speciality: 'S6',
          days: 'sun mon tue wed thu',
          booking: booking.feePerClinic({ C1: '350', C2: '350' }),
          portrait: true,
        }),
        doctor(109, {
          name: ['Dr. Peter Novak', 'د. بيتر نوفاك'],
          title: ['Visiting eye surgeon', 'جراح عيون زائر'],
          speciality: 'S5',
          days: '',
          booking: booking.byRequest,
        }),
      ],
      specialities: (['S2', 'S1', 'S4', 'S5', 'S6'] as const).map(speciality),
    },
    {
      facilityId: 'F2',
      practitioners: [
        withMixedDays(
          doctor(104, {
            name: ['Dr. Sara Nasser', 'د. سارة ناصر'],
            title: ['Dermatologist', 'أخصائية الأمراض الجلدية'],
            speciality: 'S3',
            booking: booking.fee('250'),
            portrait: true,
          }),
        ),
        doctor(105, {
          name: ['Dr. Tom Reed', 'د. توم ريد'],
          title: ['Paediatrician', 'طبيب أطفال'],
          speciality: 'S2',
          booking: booking.byRequest,
        }),
        doctor(110, {
          name: ['Dr. Layla Mansour', 'د. ليلى منصور'],
          title: ['Consultant dermatologist', 'استشارية الأمراض الجلدية'],
          speciality: 'S3',
          days: 'mon wed sat',
          booking: booking.free,
          portrait: true,
        }),
        doctor(111, {
          name: ['Dr. Arjun Mehta', 'د. أرجون ميهتا'],
          title: ['Eye specialist', 'أخصائي طب العيون'],
          speciality: 'S5',
          days: 'sun tue thu',
          booking: booking.fee('275'),
          portrait: true,
        }),
      ],
      specialities: (['S3', 'S2', 'S5'] as const).map(speciality),
    },
    {
      facilityId: 'F3',
      practitioners: [
        doctor(112, {
          name: ['Dr. Khalid Saleh', 'د. خالد صالح'],
          title: ['Family doctor', 'طبيب أسرة'],
          speciality: 'S7',
          days: 'sun mon tue wed thu',
          booking: booking.free,
          portrait: true,
        }),
        doctor(113, {
          name: ['Dr. Grace Okafor', 'د. غريس أوكافور'],
          title: ['Family doctor', 'طبيبة أسرة'],
          speciality: 'S7',
          days: 'mon tue thu fri sat',
          booking: booking.fee('180'),
          portrait: true,
        }),
        doctor(114, {
          name: ['Dr. Rania Khoury', 'د. رانيا خوري'],
          title: ['Paediatrician and allergy specialist', 'طبيبة أطفال وأخصائية حساسية'],
          speciality: 'S2',
          days: 'sun tue wed',
          booking: booking.free,
        }),
        doctor(115, {
          name: ['Dr. Ines Duarte', 'د. إينيس دوارتي'],
          title: ['Women’s health specialist', 'أخصائية صحة المرأة'],
          speciality: 'S6',
          days: 'wed sat',
          booking: booking.byRequest,
          portrait: true,
        }),
      ],
      specialities: (['S7', 'S2', 'S6'] as const).map(speciality),
    },
  ],
};

/** Older entries hold their days as texts and switches side by side and leave some out. */
function withMixedDays(practitioner: Practitioner): Practitioner {
  const daysAvailable = { mon: true, tue: 'true', wed: 'false', thu: false, fri: 'true', sat: 'true' };
  return { ...practitioner, schedulerControls: { ...practitioner.schedulerControls, daysAvailable } };
}
