import type { LocalizedProfile, PractitionerProfile } from '../../src/records/content.ts';

interface Career {
  about: string;
  education: string[];
  languages: string;
}

const HEADINGS = {
  en: { about: 'About', education: 'Education', languages: 'Speaks' },
  ar: { about: 'نبذة', education: 'التعليم', languages: 'اللغات' },
};

const inLanguage = (locale: 'en' | 'ar', { about, education, languages }: Career): LocalizedProfile => ({
  locale,
  sections: [
    { sectionType: 'text', title: HEADINGS[locale].about, content: `<p>${about}</p>` },
    {
      sectionType: 'text',
      title: HEADINGS[locale].education,
      content: `<ul>${education.map((step) => `<li>${step}</li>`).join('')}</ul>`,
    },
    { sectionType: 'text', title: HEADINGS[locale].languages, content: `<p>${languages}</p>` },
  ],
});

const profile = (personId: string, en: Career, ar?: Career): PractitionerProfile => ({
  personId,
  profile: [inLanguage('en', en), ...(ar ? [inLanguage('ar', ar)] : [])],
});

export const practitionerProfiles: { profiles: PractitionerProfile[] } = {
  profiles: [
    profile(
      'P101',
      {
        about: 'Dr. Berg looks after people with heart failure and irregular heartbeat. She takes time to explain.',
        education: ['Doctor of Medicine, Uppsala', 'Heart Institute, Rotterdam'],
        languages: 'English, Swedish, German',
      },
      {
        about: 'تعتني د. بيرغ بمرضى قصور القلب واضطراب نبضاته، وتحرص على شرح كل خطوة.',
        education: ['دكتوراه في الطب، أوبسالا', 'معهد القلب، روتردام'],
        languages: 'الإنجليزية والسويدية والألمانية',
      },
    ),
    profile(
      'P102',
      {
        about: 'Dr. Haddad opens narrowed heart vessels and helps patients to stay well afterwards.',
        education: ['Doctor of Medicine, Amman', 'Fellowship in cardiology, Leeds'],
        languages: 'Arabic, English',
      },
      {
        about: 'يعالج د. حداد ضيق شرايين القلب ويساعد المرضى على المحافظة على صحتهم بعد العلاج.',
        education: ['دكتوراه في الطب، عمّان', 'زمالة أمراض القلب، ليدز'],
        languages: 'العربية والإنجليزية',
      },
    ),
    profile('P104', {
      about: 'Dr. Nasser treats eczema, acne and hair loss, and checks moles.',
      education: ['Doctor of Medicine, Beirut', 'Skin School, Lyon'],
      languages: 'Arabic, French, English',
    }),
    profile(
      'P106',
      {
        about: 'Dr. Darwish replaces hips and knees. Most of his patients walk on the day after surgery.',
        education: ['Doctor of Medicine, Cairo', 'Joint replacement fellowship, Toronto'],
        languages: 'Arabic, English',
      },
      {
        about: 'يجري د. درويش عمليات استبدال مفصل الورك والركبة، ويمشي معظم مرضاه في اليوم التالي للعملية.',
        education: ['دكتوراه في الطب، القاهرة', 'زمالة استبدال المفاصل، تورنتو'],
        languages: 'العربية والإنجليزية',
      },
    ),
    profile(
      'P112',
      {
        about: 'Dr. Saleh is a family doctor for all ages, from vaccinations to high blood pressure.',
        education: ['Doctor of Medicine, Sharjah', 'Board of Family Medicine'],
        languages: 'Arabic, English, Urdu',
      },
      {
        about: 'د. صالح طبيب أسرة لكل الأعمار، من التطعيمات إلى متابعة ضغط الدم.',
        education: ['دكتوراه في الطب، الشارقة', 'بورد طب الأسرة'],
        languages: 'العربية والإنجليزية والأردية',
      },
    ),
  ],
};
