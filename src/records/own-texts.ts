/**
 * Texts that the app has itself, for hospitals that don't send them, each in English and Arabic. A new text needs only
 * its line here; what the hospital sends under the same key takes its place.
 */
export const OWN_TEXTS = {
  btn_access_account: ['Sign in', 'تسجيل الدخول'],
  btn_cancel: ['Cancel', 'إلغاء'],
  btn_continue: ['Continue', 'متابعة'],
  btn_ok: ['OK', 'حسنا'],
  btn_signin: ['Sign in', 'تسجيل الدخول'],
  err_default_msg: ['Something went wrong. Please try again.', 'حدث خطأ ما. يرجى المحاولة مرة أخرى.'],
  msg_time_over: ['This time is over. Please choose another one.', 'انتهى هذا الوقت. يرجى اختيار وقت آخر.'],
  msg_try_again: ['Please try again', 'يرجى المحاولة مرة أخرى'],
} satisfies Record<string, [en: string, ar: string]>;
