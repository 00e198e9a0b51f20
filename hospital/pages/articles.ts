export interface Article {
  locale: 'en' | 'ar';
  title: string;
  /** HTML. */
  body: string;
}

const en = (title: string, body: string): Article => ({ locale: 'en', title, body });
const ar = (title: string, body: string): Article => ({ locale: 'ar', title, body });

/** By their address below `static/`, without the ending. */
export const articles: Record<string, Article> = {
  'tos/en': en(
    'Terms and conditions',
    `<h2>What this app is for</h2><p>Book appointments at Meridane hospitals and clinics, pay for them, and read the
    records of your family. It doesn’t replace a doctor: in an emergency, call the ambulance.</p>
    <h2>Your account</h2><p>Keep your PIN to yourself. You may only link the records of people who agree to it, or
    whose parent or guardian you are.</p>
    <h2>Appointments and payments</h2><p>If you can’t come, please cancel in time, so that somebody else can have the
    place. What you have paid for a cancelled appointment goes back to your deposit.</p>`,
  ),
  'tos/ar': ar(
    'الشروط والأحكام',
    `<h2>الغرض من التطبيق</h2><p>حجز المواعيد في مستشفيات وعيادات ميريدان ودفع رسومها والاطلاع على سجلات عائلتك.
    لا يغني التطبيق عن الطبيب: في حالات الطوارئ اتصل بالإسعاف.</p>
    <h2>حسابك</h2><p>احتفظ برقمك السري لنفسك. لا يجوز لك ربط سجلات الآخرين إلا بموافقتهم أو إذا كنت ولي أمرهم.</p>
    <h2>المواعيد والمدفوعات</h2><p>إذا تعذر عليك الحضور، يرجى إلغاء الموعد مبكرا ليستفيد منه مريض آخر. يعاد المبلغ
    المدفوع عن الموعد الملغى إلى رصيدك.</p>`,
  ),
  'pp/en': en(
    'Privacy',
    `<p>Your medical records belong to you. We show them only to you and to the people who treat you.</p>
    <h2>What the app keeps on your phone</h2><p>Your sign-in, protected by the phone, the last list of your
    appointments, and what you have written but not sent yet. Signing out removes all three.</p>
    <h2>Where you are</h2><p>The app reads your position only to sort our clinics by distance, to check you in, and
    when you call for help.</p>`,
  ),
  'pp/ar': ar(
    'الخصوصية',
    `<p>سجلاتك الطبية ملك لك، ولا نعرضها إلا عليك وعلى من يعالجك.</p>
    <h2>ما يحفظه التطبيق على هاتفك</h2><p>بيانات دخولك التي يحميها الهاتف، وآخر قائمة بمواعيدك، وما كتبته ولم ترسله
    بعد. يُحذف كل ذلك عند تسجيل الخروج.</p>
    <h2>موقعك</h2><p>يقرأ التطبيق موقعك فقط لترتيب عياداتنا حسب المسافة، ولتسجيل وصولك، وعندما تطلب المساعدة.</p>`,
  ),
  'rc/en': en(
    'Refunds',
    `<p>What you have paid for an appointment goes back to your deposit when you cancel in time, or when we have to
    cancel. Your next visit can be paid from there.</p><p>If you would rather have the money back on your card, please
    ask at any reception desk. It takes up to ten days.</p>`,
  ),
  'rc/ar': ar(
    'استرداد المبالغ',
    `<p>إذا ألغيت موعدك في الوقت المحدد أو اضطررنا إلى إلغائه، يعاد ما دفعته إلى رصيدك، ويمكنك دفع زيارتك التالية منه.</p>
    <p>إذا فضلت استرداد المبلغ إلى بطاقتك، يرجى طلب ذلك في أي مكتب استقبال. يستغرق ذلك عشرة أيام على الأكثر.</p>`,
  ),
  promo: en(
    'Flu vaccine',
    `<img src="../img/slide-vaccine.svg" alt="" /><p>Walk in at any Meridane clinic between 9 am and 6 pm. No
    appointment, ten minutes, and you are better protected this season.</p><p>Children from six months and people over 60 get
    it free of charge.</p>`,
  ),
  tour: en(
    'Take a look around',
    ['front', 'lobby', 'room', 'garden']
      .map((place) => `<p><img src="../img/place-${place}.svg" alt="" /></p>`)
      .join(''),
  ),
  guide: en(
    'Visitor guide',
    `<h2>Visiting hours</h2><p>Every day from 10 am to 8 pm.</p><h2>Getting here</h2><p>Bus 14 and 27 stop at the main
    entrance. Parking is free for the first two hours.</p><h2>Food</h2><p>The garden café is open from 7 am to 9 pm.</p>`,
  ),
  video: en(
    'Exercises for your shoulder',
    `<img src="../img/shoulder-film.svg" alt="" /><p>Stand upright. Raise the arm slowly as far as it goes without
    pain, hold it for a breath, and let it down slowly. Ten times.</p>`,
  ),
  social: en('Meridane', '<p>Here you would see our page on a social network.</p>'),
};
