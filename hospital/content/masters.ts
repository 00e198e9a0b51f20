import type { MasterCode, MasterDomain } from '../../src/records/content.ts';
import { named } from './texts.ts';

const code = (code: string, en: string, ar: string, isDefault = 'false'): MasterCode => ({
  code,
  value: named(en, ar),
  isDefault,
});

export const masters: { list: MasterDomain[] } = {
  list: [
    {
      domain: 'NATIONALITY',
      codes: [
        code('IN', 'Indian', 'هندي'),
        code('AE', 'Emirati', 'إماراتي', 'true'),
        code('GB', 'British', 'بريطاني'),
        code('EG', 'Egyptian', 'مصري'),
        code('JO', 'Jordanian', 'أردني'),
        code('LB', 'Lebanese', 'لبناني'),
        code('PK', 'Pakistani', 'باكستاني'),
        code('PH', 'Filipino', 'فلبيني'),
        code('SY', 'Syrian', 'سوري'),
        code('OTH', 'Other', 'أخرى'),
      ],
    },
    {
      domain: 'RELATIONSHIP_TYPE',
      codes: [
        code('SELF', 'Myself', 'أنا', 'true'),
        code('SPOUSE', 'Husband or wife', 'الزوج أو الزوجة'),
        code('CHILD', 'Child', 'ابن أو ابنة'),
        code('PARENT', 'Parent', 'أحد الوالدين'),
        code('OTHER', 'Other relative', 'قريب آخر'),
      ],
    },
    {
      domain: 'REPORT_TYPE',
      codes: [
        code('RAD', 'X-ray and scans', 'الأشعة والتصوير'),
        code('LAB', 'Laboratory', 'المختبر', 'true'),
        code('CLN', 'Clinical note', 'ملاحظة سريرية'),
        code('PRE', 'Prescription', 'وصفة طبية'),
        code('OTH', 'Other', 'أخرى'),
      ],
    },
  ],
};
