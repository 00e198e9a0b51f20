import type { Directive, DirectiveConcept, Weekday } from '../../src/records/content.ts';
import { inDays } from '../dates.ts';
import { named } from './texts.ts';

type BothLanguages = [en: string, ar: string];

interface Offer {
  code: string;
  name: BothLanguages;
  description?: BothLanguages;
  /** HTML. */
  text?: BothLanguages;
  picture?: string;
  facilityIds?: string[];
  /** Paid online when there is one. */
  charge?: string;
  days?: string;
  /** Its last day, counted from today; it lasts for good when left out. */
  lastDay?: number;
}

const EVERY_DAY = 'sun mon tue wed thu fri sat';

function offer({ code, name, facilityIds = [], charge = '', days = EVERY_DAY, lastDay, ...texts }: Offer) {
  const { description, text, picture } = texts;
  const imageURL = picture ? `{{BASE}}img/${picture}.svg` : '';
  return {
    code,
    name: named(...name),
    detail: (['en', 'ar'] as const).map((locale, index) => ({
      locale,
      description: description?.[index] ?? '',
      imageURL,
      packageContent: text?.[index] ?? '',
    })),
    facilities: facilityIds.map((facilityId) => ({
      facilityId,
      starts: '2020-01-01',
      expires: lastDay === undefined ? '2099-12-31' : inDays(lastDay + 1, '00:00').slice(0, 10),
      controls: {
        daysAvailable: Object.fromEntries(days.split(' ').map((day) => [day as Weekday, 'true'])),
        maxRequestDaysAhead: '15',
        payableOnline: charge !== '',
        charge,
        chargeCurrency: 'AED',
      },
    })),
  } satisfies DirectiveConcept;
}

/** Where consultations are listed, English texts win that stand before those in the user's language. */
const arabicFirst = (concepts: DirectiveConcept[]): DirectiveConcept[] =>
  concepts.map((concept) => ({
    ...concept,
    name: concept.name.toReversed(),
    detail: concept.detail.toReversed(),
  }));

const contact = (facilityId: string, email: string, mobile: string) => ({
  facilityId,
  controls: { notification: { email, mobile } },
});

const questions = (code: string, name: BothLanguages, concepts: DirectiveConcept[]): Directive => ({
  code,
  directiveGroup: 'FAQ',
  name: named(...name),
  imageUrl: '',
  expanded: 'N',
  facilities: [],
  concepts,
});

export const directives: { userDefined: Directive[] } = {
  userDefined: [
    questions(
      'FAQ1',
      ['Visiting', 'الزيارة'],
      [
        offer({
          code: 'Q1',
          name: ['When may I visit?', 'ما هي أوقات الزيارة؟'],
          text: [
            '<p>Every day from <b>10 am to 8 pm</b>. In intensive care, two visitors at a time.</p>',
            '<p>يوميا من <b>العاشرة صباحا حتى الثامنة مساء</b>. في العناية المركزة يُسمح بزائرين اثنين في كل مرة.</p>',
          ],
        }),
        offer({
          code: 'Q2',
          name: ['May I bring my children?', 'هل يمكنني إحضار أطفالي؟'],
          text: [
            '<p>Yes, unless they have a cold or a fever. Please stay with them on the ward.</p>',
            '<p>نعم، ما لم يكونوا مصابين بزكام أو حمى. يرجى البقاء معهم داخل القسم.</p>',
          ],
        }),
        offer({
          code: 'Q5',
          name: ['Where can I park?', 'أين يمكنني إيقاف سيارتي؟'],
          text: [
            '<p>Behind the main entrance. The first two hours are free.</p><table><tr><th>Time</th><th>Fee</th></tr>' +
              '<tr><td>Up to 2 hours</td><td>free</td></tr><tr><td>Each further hour</td><td>AED 5</td></tr></table>' +
              '<p>More in our <a href="{{BASE}}static/guide.html">visitor guide</a>.</p>',
            '<p>خلف المدخل الرئيسي. أول ساعتين مجانا.</p><table><tr><th>المدة</th><th>الرسوم</th></tr>' +
              '<tr><td>حتى ساعتين</td><td>مجانا</td></tr><tr><td>كل ساعة إضافية</td><td>5 دراهم</td></tr></table>' +
              '<p>المزيد في <a href="{{BASE}}static/guide.html">دليل الزوار</a>.</p>',
          ],
        }),
      ],
    ),
    questions(
      'FAQ2',
      ['Appointments', 'المواعيد'],
      [
        offer({
          code: 'Q3',
          name: ['What should I bring?', 'ماذا أحضر معي؟'],
          text: [
            '<ul><li>Your identity card</li><li>Your insurance card</li><li>A list of your medicines</li></ul>',
            '<ul><li>بطاقة الهوية</li><li>بطاقة التأمين</li><li>قائمة بأدويتك</li></ul>',
          ],
        }),
        offer({
          code: 'Q4',
          name: ['I am running late. What now?', 'سأتأخر عن موعدي، ماذا أفعل؟'],
          text: [
            '<p>Call the clinic, and we will try to keep your place. After 30 minutes you may need a new time.</p>',
            '<p>يرجى الاتصال بالعيادة وسنحاول الاحتفاظ بموعدك. بعد 30 دقيقة قد تحتاج إلى موعد جديد.</p>',
          ],
        }),
      ],
    ),
    {
      code: 'ECON',
      directiveGroup: 'ECONSULT',
      name: named('Ask a doctor', 'استشارة طبيب'),
      imageUrl: '',
      expanded: 'N',
      facilities: [contact('F1', 'econsult@example.test', '+97140000030')],
      concepts: arabicFirst([
        offer({
          code: 'PHONE',
          name: ['By phone', 'بالهاتف'],
          description: ['A doctor calls you back on the day you choose.', 'يتصل بك طبيب في اليوم المناسب لك.'],
          facilityIds: ['F1'],
          charge: '150',
        }),
        offer({
          code: 'VIDEO',
          name: ['By video', 'بالفيديو'],
          description: ['See and speak to a doctor from home.', 'محادثة مع طبيب وجها لوجه من منزلك.'],
          facilityIds: ['F1'],
          charge: '200',
        }),
        offer({
          code: 'EMAIL',
          name: ['By e-mail', 'بالبريد الإلكتروني'],
          description: [
            'Write to us, and a doctor answers within a day.',
            'يمكنك الكتابة لنا، وسيجيبك طبيب خلال يوم واحد.',
          ],
          facilityIds: ['F1'],
          charge: '90',
        }),
      ]),
    },
    {
      code: 'CHK',
      directiveGroup: 'HOSPSERV',
      name: named('Check-up packages', 'باقات الفحص الشامل'),
      imageUrl: '{{BASE}}img/service-checkup.svg',
      expanded: 'Y',
      facilities: [
        contact('F1', 'checkup@example.test', '+97140000031'),
        contact('F3', 'palmgarden@example.test', '+97140000030'),
      ],
      concepts: [
        offer({
          code: 'CHK1',
          name: ['Heart check', 'فحص القلب'],
          description: ['Two hours in the heart centre', 'ساعتان في مركز القلب'],
          text: [
            '<ul><li>Heart tracing (ECG)</li><li>Ultrasound of the heart</li><li>Blood fats and sugar</li>' +
              '<li>Talk with a cardiologist</li></ul><p>Please come without breakfast.</p>',
            '<ul><li>تخطيط القلب</li><li>تصوير القلب بالموجات فوق الصوتية</li><li>دهون الدم والسكر</li>' +
              '<li>استشارة طبيب قلب</li></ul><p>يرجى الحضور قبل تناول الإفطار.</p>',
          ],
          picture: 'slide-heart',
          facilityIds: ['F1'],
          charge: '999',
        }),
        offer({
          code: 'CHK2',
          name: ['General check-up', 'فحص عام'],
          description: ['Half a morning, for adults of any age', 'نحو ساعتين صباحا، للبالغين من كل الأعمار'],
          text: [
            '<ul><li>Blood and urine tests</li><li>Blood pressure, weight and height</li><li>Eye test</li></ul>',
            '<ul><li>فحوص الدم والبول</li><li>ضغط الدم والوزن والطول</li><li>فحص النظر</li></ul>',
          ],
          picture: 'service-checkup',
          facilityIds: ['F1', 'F3'],
          charge: '450',
        }),
      ],
    },
    {
      code: 'HOME',
      directiveGroup: 'HOSPSERV',
      name: named('Home services', 'الخدمات المنزلية'),
      imageUrl: '{{BASE}}img/service-home.svg',
      expanded: 'N',
      facilities: [
        contact('F2', 'home@example.test', '+97140000032'),
        contact('F3', 'palmgarden@example.test', '+97140000030'),
      ],
      concepts: [
        offer({
          code: 'NURSE',
          name: ['Nurse visit', 'زيارة ممرضة'],
          description: ['One visit: dressings, injections, drips', 'زيارة واحدة: ضمادات وحقن ومحاليل'],
          text: ['<html></html>', ''],
          facilityIds: ['F2'],
        }),
        offer({
          code: 'PHYSIO',
          name: ['Physiotherapy at home', 'علاج طبيعي في المنزل'],
          description: ['45 minutes with a physiotherapist', '45 دقيقة مع أخصائي علاج طبيعي'],
          text: [
            '<p>Wear comfortable clothes. We bring everything else.</p>',
            '<p>يرجى ارتداء ملابس مريحة، ونحن نحضر كل ما يلزم.</p>',
          ],
          facilityIds: ['F2', 'F3'],
          charge: '220',
          days: 'sun tue thu',
        }),
      ],
    },
    {
      code: 'VACC',
      directiveGroup: 'HOSPSERV',
      name: named('Vaccinations', 'التطعيمات'),
      imageUrl: '{{BASE}}img/slide-vaccine.svg',
      expanded: 'N',
      facilities: [
        contact('F1', 'vaccines@example.test', '+97140000034'),
        contact('F2', 'marina@example.test', '+97140000020'),
      ],
      concepts: [
        offer({
          code: 'FLU',
          name: ['Flu vaccine', 'لقاح الإنفلونزا'],
          description: [
            'Free until tomorrow, for everybody from six months on',
            'مجانا حتى الغد، لكل من بلغ ستة أشهر أو أكثر',
          ],
          text: [
            '<p>It takes ten minutes. Please stay with us for a quarter of an hour afterwards.</p>' +
              '<p>Come another day if you have a fever.</p>',
            '<p>يستغرق التطعيم عشر دقائق. يرجى البقاء لدينا ربع ساعة بعده.</p><p>إذا كانت لديك حمى، فيرجى الحضور في يوم آخر.</p>',
          ],
          facilityIds: ['F1'],
          lastDay: 1,
        }),
        offer({
          code: 'TRAVEL',
          name: ['Vaccines for a journey', 'لقاحات السفر'],
          description: [
            'Advice and the first dose, four weeks before you leave',
            'استشارة والجرعة الأولى، قبل سفرك بأربعة أسابيع',
          ],
          text: [
            '<table><tr><th>Part of the world</th><th>Vaccines</th></tr>' +
              '<tr><td>South Asia</td><td>Typhoid, hepatitis A</td></tr>' +
              '<tr><td>East Africa</td><td>Yellow fever, typhoid</td></tr></table><p>Bring your vaccination card.</p>',
            '<table><tr><th>المنطقة</th><th>اللقاحات</th></tr><tr><td>جنوب آسيا</td><td>التيفوئيد، التهاب الكبد أ</td></tr>' +
              '<tr><td>شرق أفريقيا</td><td>الحمى الصفراء، التيفوئيد</td></tr></table><p>يرجى إحضار بطاقة التطعيم.</p>',
          ],
          facilityIds: ['F2'],
          charge: '180',
          days: 'mon wed',
        }),
      ],
    },
    {
      code: 'INSURANCE',
      directiveGroup: 'INSURANCE',
      name: named('Care insurance', 'تأمين الرعاية'),
      imageUrl: '',
      expanded: 'N',
      facilities: [contact('F1', 'insurance@example.test', '+97140000033')],
      concepts: [
        offer({
          code: 'INS1',
          name: ['Family cover', 'تغطية العائلة'],
          description: ['For up to four people', 'لأربعة أشخاص كحد أقصى'],
          text: [
            '<p>Doctor visits, hospital stays and medicines at all our clinics. An adviser calls you and explains.</p>',
            '<p>زيارات الأطباء والإقامة في المستشفى والأدوية في جميع عياداتنا. يتصل بك مستشار ويشرح التفاصيل.</p>',
          ],
          facilityIds: ['F1'],
          days: 'mon',
        }),
      ],
    },
  ],
};
