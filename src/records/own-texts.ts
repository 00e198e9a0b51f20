/**
 * Texts that the app has itself, for hospitals that don't send them, each in English and Arabic. A new text needs only
 * its line here; what the hospital sends under the same key takes its place.
 */
export const OWN_TEXTS = {
  btn_access_account: ['Sign in', 'تسجيل الدخول'],
  btn_cancel: ['Cancel', 'إلغاء'],
  btn_continue: ['Continue', 'متابعة'],
  btn_form_changed_keep: ['Go on with my answers', 'المتابعة بإجاباتي'],
  btn_form_changed_new: ['Open the new form', 'فتح النموذج الجديد'],
  btn_form_close: ['Close', 'إغلاق'],
  btn_form_close_stay: ['Keep filling in', 'متابعة التعبئة'],
  btn_form_files_remove: ['Remove them', 'إزالتها'],
  btn_ok: ['OK', 'حسنا'],
  btn_signin: ['Sign in', 'تسجيل الدخول'],
  err_default_msg: ['Something went wrong. Please try again.', 'حدث خطأ ما. يرجى المحاولة مرة أخرى.'],
  err_no_page: [
    'If nothing shows below, the page can’t be reached at the moment.',
    'إذا لم يظهر شيء أدناه، فلا يمكن الوصول إلى الصفحة في الوقت الحالي.',
  ],
  err_no_picture: [
    'That didn’t work. Please check in your phone’s settings whether this app may use the camera and your photos.',
    'لم ينجح ذلك. يرجى التحقق في إعدادات هاتفك مما إذا كان مسموحًا لهذا التطبيق باستخدام الكاميرا وصورك.',
  ],
  msg_form_changed: [
    'Somebody has changed it since you began to fill it in. Your answers stand in the earlier one.',
    'غيّره شخص آخر منذ أن بدأت بتعبئته. إجاباتك موجودة في النموذج السابق.',
  ],
  msg_form_close: ['Your answers haven’t been sent yet.', 'لم تُرسل إجاباتك بعد.'],
  msg_form_files_missing: [
    'They were added on another phone, or before you signed out. Please add them again.',
    'أُضيفت من هاتف آخر أو قبل تسجيل خروجك. يرجى إضافتها مرة أخرى.',
  ],
  msg_form_not_added: ['This couldn’t be added. Please try again.', 'تعذرت الإضافة. يرجى المحاولة مرة أخرى.'],
  msg_not_known: [
    'No answer has come, so we don’t know yet whether this is done. If you try again, we look first: nothing is done twice.',
    'لم يصل رد، لذلك لا نعرف بعد إن كان هذا قد تم. إذا حاولت مرة أخرى فسنتحقق أولا، ولن يتكرر شيء.',
  ],
  msg_time_over: ['This time is over. Please choose another one.', 'انتهى هذا الوقت. يرجى اختيار وقت آخر.'],
  msg_try_again: ['Please try again', 'يرجى المحاولة مرة أخرى'],
  ttl_form_changed: ['This form has changed', 'تم تغيير هذا النموذج'],
  ttl_form_close: ['Close the form?', 'هل تريد إغلاق النموذج؟'],
  ttl_form_files_missing: ['Some pictures or files are missing', 'بعض الصور أو الملفات غير موجودة'],
} satisfies Record<string, [en: string, ar: string]>;
