// The classes on the Java side, and the most common signatures of their methods.
#pragma once

namespace java {

// Class names in JNI's form, with slashes between the packages. They are looked up as text at run
// time, so renaming or moving a Java class means changing its name here, too.
inline constexpr char activity[] = "com/quillfen/ovenmerchants/AppActivity";
inline constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";
inline constexpr char firebase[] = "com/quillfen/ovenmerchants/FirebaseWrapper";
inline constexpr char crashlytics[] = "com/quillfen/ovenmerchants/CrashlyticsWrapper";
inline constexpr char notifications[] = "com/lanternwise/tools/NotificationsManager";
inline constexpr char sharing[] = "com/lanternwise/tools/SharingController";
inline constexpr char facebook[] = "com/lanternwise/tools/FacebookSharing";

inline constexpr char nothing[] = "()V";
inline constexpr char asksBool[] = "()Z";
inline constexpr char asksInt[] = "()I";
inline constexpr char asksText[] = "()Ljava/lang/String;";
inline constexpr char takesText[] = "(Ljava/lang/String;)V";
inline constexpr char takesTextAndInt[] = "(Ljava/lang/String;I)V";

}  // namespace java
